# Nothing that opens by itself comes out of the draw.
s/"can_be_drawn":true,"present_type":301/"can_be_drawn":false,"present_type":301/g
