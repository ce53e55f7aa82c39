s/("key":"dock_build_time","value":)[0-9]+/\11/
