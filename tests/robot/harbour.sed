# Neighbours help at once.
s/("key":"neighbour_help_time","value":)[0-9]+/\10/
