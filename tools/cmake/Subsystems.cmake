# Where a folder may not see a header, the compiler finds tools/cmake/Unseen.h in its place, which explains the error.
set(unseen ${CMAKE_BINARY_DIR}/include/unseen)
file(REMOVE_RECURSE ${unseen})
file(GLOB_RECURSE headers RELATIVE ${CMAKE_SOURCE_DIR}/src CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/src/*.h)
foreach(header ${headers})
    get_filename_component(folder ${header} DIRECTORY)
    file(MAKE_DIRECTORY ${unseen}/${folder})
    file(CREATE_LINK ${CMAKE_SOURCE_DIR}/tools/cmake/Unseen.h ${unseen}/${header} SYMBOLIC)
endforeach()
add_compile_options("SHELL:-idirafter include/unseen")  # relative and a word of its own, for the compiler cache

# subsystem(NAME SEES a b LIBRARIES x y)
# Makes a library of the folder src/NAME. Its files can include only what lies in the folders it SEES, and in
# those that these see: the compiler finds each folder through an include directory of its own.
# A folder within a subsystem can be one of its own: declare it before the outer one.
function(subsystem name)
    cmake_parse_arguments(PARSE_ARGV 1 arg "" "" "SEES;LIBRARIES")
    string(REPLACE "/" "_" target ${name})
    file(GLOB sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/src/${name}/*.cpp ${CMAKE_SOURCE_DIR}/src/${name}/*.h
         ${CMAKE_SOURCE_DIR}/src/${name}/*/*.cpp ${CMAKE_SOURCE_DIR}/src/${name}/*/*.h)
    get_property(earlier GLOBAL PROPERTY SUBSYSTEMS)
    foreach(other ${earlier})
        if(other MATCHES "^${name}/")
            list(FILTER sources EXCLUDE REGEX "/src/${other}/")
        endif()
    endforeach()
    set_property(GLOBAL APPEND PROPERTY SUBSYSTEMS ${name})
    add_library(${target} STATIC ${sources})

    set(include_folder ${CMAKE_BINARY_DIR}/include/${target})
    get_filename_component(above ${name} DIRECTORY)
    file(MAKE_DIRECTORY ${include_folder}/${above})
    file(CREATE_LINK ${CMAKE_SOURCE_DIR}/src/${name} ${include_folder}/${name} SYMBOLIC)
    target_include_directories(${target} PUBLIC ${include_folder})

    target_link_libraries(${target} PUBLIC ${arg_LIBRARIES})
    see(${target} PUBLIC ${arg_SEES})
    # Every frame runs the engine and the core, every server call runs net/wire: these stay optimised.
    if(NOT name MATCHES "^(engine|core|net/wire)")
        quick_to_compile(${target})
    endif()
endfunction()

# subsystems(NAME WITHOUT a b)
# Each folder in src/NAME that isn't a subsystem yet becomes one, on top of those that are: it sees them all, and nothing
# else in src/NAME. NAME stands for all of them together.
function(subsystems name)
    cmake_parse_arguments(PARSE_ARGV 1 arg "" "" "WITHOUT")
    get_property(all GLOBAL PROPERTY SUBSYSTEMS)
    list(FILTER all INCLUDE REGEX "^${name}/")
    list(REVERSE all)  # from the highest to the lowest, so that none is linked twice
    set(below ${all})
    file(GLOB sources RELATIVE ${CMAKE_SOURCE_DIR}/src CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/src/${name}/*/*.cpp)
    foreach(source ${sources})
        get_filename_component(folder ${source} DIRECTORY)
        if(NOT folder IN_LIST all AND NOT folder IN_LIST arg_WITHOUT)
            subsystem(${folder} SEES ${below})
            list(PREPEND all ${folder})
        endif()
    endforeach()
    add_library(${name} INTERFACE CMakeLists.txt)  # with a file, it can be built by its name
    see(${name} INTERFACE ${all})
    string(REPLACE "/" "_" targets "${all}")
    add_dependencies(${name} ${targets})
    set_property(GLOBAL APPEND PROPERTY SUBSYSTEMS ${name})
endfunction()

# quick_to_compile(TARGET)
# Doesn't optimise the target in builds with sanitizers. There, optimising takes two thirds of a file's time:
# 3 s instead of 1 s for a file of server calls. Tests that play on the farm run 18 % longer without it.
function(quick_to_compile target)
    if(SANITIZE)
        target_compile_options(${target} PRIVATE -O0)
    endif()
endfunction()

# see(TARGET PRIVATE|PUBLIC folder...)
# Lets the target use these folders of src. All their object files are linked: components that only content
# names would be dropped otherwise.
function(see target access)
    foreach(name ${ARGN})
        string(REPLACE "/" "_" seen ${name})
        get_target_property(type ${seen} TYPE)
        if(NOT type STREQUAL INTERFACE_LIBRARY)  # an interface library only stands for others
            set(seen $<LINK_LIBRARY:WHOLE_ARCHIVE,${seen}>)
        endif()
        target_link_libraries(${target} ${access} ${seen})
    endforeach()
endfunction()

# tests(NAME SEES a b): all of tests/NAME as one program.
function(tests name)
    cmake_parse_arguments(PARSE_ARGV 1 arg "" "" "SEES;LIBRARIES")
    string(REPLACE "/" "_" target test_${name})
    file(GLOB sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/tests/${name}/*.cpp ${CMAKE_SOURCE_DIR}/tests/${name}/*.h)
    add_executable(${target} ${sources} ${CMAKE_SOURCE_DIR}/tests/OwnFolder.cpp)
    quick_to_compile(${target})
    target_include_directories(${target} PRIVATE ${CMAKE_SOURCE_DIR}/tests/stage)
    see(${target} PRIVATE ${arg_SEES})
    if(arg_SEES)  # the game's clock and random numbers are the same in each run of its tests
        target_sources(${target} PRIVATE ${CMAKE_SOURCE_DIR}/tests/Repeatable.cpp)
    endif()
    target_link_libraries(${target} PRIVATE ${arg_LIBRARIES} GTest::gtest_main)
    target_compile_definitions(${target} PRIVATE SOURCE_DIR="${CMAKE_SOURCE_DIR}" CONTENT_DIR="${CONTENT_DIR}")
    # For CTest, a program is a single test, since its test cases share what the first of them prepares.
    add_test(NAME ${name} COMMAND ${target})
    set_tests_properties(${name} PROPERTIES WORKING_DIRECTORY ${CMAKE_SOURCE_DIR})
endfunction()

# with_server(PROGRAM): tests that play on the game's server, as tests/stage/ServerTest.h tells.
function(with_server program)
    target_sources(${program} PRIVATE ${CMAKE_SOURCE_DIR}/tests/stage/ServerTest.cpp)
    target_compile_definitions(${program} PRIVATE SERVER="$<TARGET_FILE:farm-server>")
    target_link_libraries(${program} PRIVATE sqlite3)
    add_dependencies(${program} farm-server content_tables)
endfunction()

# robot(NAME --option...): the script tests/robot/NAME.txt plays the whole game, with a player of its own.
function(robot name)
    add_test(NAME robot.${name}
             COMMAND game --headless --fast --content ${CONTENT_DIR} --data ${CMAKE_BINARY_DIR}/robot/${name}
                     --robot ${CMAKE_SOURCE_DIR}/tests/robot/${name}.txt ${ARGN})
    set_tests_properties(robot.${name} PROPERTIES WORKING_DIRECTORY ${CMAKE_SOURCE_DIR})
endfunction()

# robots_online(NAME...): the same with a server of their own, as tests/robot/play tells. "a+b" are two players.
function(robots_online)
    foreach(name ${ARGN})
        string(REPLACE "+" ";" scripts ${name})
        list(TRANSFORM scripts PREPEND ${CMAKE_SOURCE_DIR}/tests/robot/)
        list(TRANSFORM scripts APPEND .txt)
        add_test(NAME robot.${name} COMMAND ${CMAKE_SOURCE_DIR}/tests/robot/play $<TARGET_FILE:farm-server>
                                            $<TARGET_FILE:game> ${CONTENT_DIR} ${scripts})
        set_tests_properties(robot.${name} PROPERTIES WORKING_DIRECTORY ${CMAKE_SOURCE_DIR})
    endforeach()
endfunction()
