# The lucky draw gives no boxes: they would open by themselves, in the way of the script.
s/"can_be_drawn":true,"present_type":301/"can_be_drawn":false,"present_type":301/g
