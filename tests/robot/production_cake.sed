# Wheat, eggs, milk and the cake are ready within a minute.
s/("id":(10103|30101|30201|40501),[^}]*"time":)[0-9]+/\140/g
