s/("id":[234],[^}]*"xp":)[0-9]+/\11/g
s/("key":"initial_coin","value":)[0-9]+/\15000/
