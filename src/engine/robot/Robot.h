#pragma once

#include <string>
#include <vector>

#include "engine/robot/RobotCommand.h"
#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"

// Plays the game from a script, one command a line, through the same events that a person causes. It has a
// person's patience, too: what isn't there or can't be tapped yet may come within ten seconds of game time.
//
//   wait NAME [SECONDS]        until an active object of that name, or path A/B, can be seen
//   gone NAME [SECONDS]        until there is none
//   tap NAME                   fails when something else would get the tap; so does `hold`
//   tap X Y                    of the screen, from its lower left
//   hold NAME SECONDS          a name, or a point like 360,200
//   drag FROM TO... [SECONDS]  names, or points like 360,200; the seconds are for each part of the way
//   follow NAME [SECONDS]      does what the game shows the player to do, and reads on by taps, until NAME
//                              can be seen
//   roam NAME [SECONDS]        taps and drags whatever there is, and now and then finds the way back to NAME
//   wheel STEPS                turns it where the pointer is; below 0: towards the person
//   type TEXT                  into the field that has the focus
//   key NAME                   `back`, or a key's own name
//   back NAME SECONDS          closes what opens over NAME with the back key, until nothing has opened for
//                              SECONDS
//   sleep SECONDS              lets the game run for so long
//   pass NUMBER UNIT           so many minutes, hours or days are gone at once, as while the game was out of
//                              sight
//   date 2026-12-04T03:00:00Z  sets the clock, best at the title
//   expect NAME TEXT           the text shown on the object or below it contains TEXT
//   print NAME                 prints the text shown on the object and below it
//   tree [NAME]                the active objects with their places on the screen
//   shot FILE.png
//   measure WHAT               prints the time since the last `measure`, the longest frame in it, how many
//                              frames lacked pictures that were still being read, the memory in use, and
//                              WHAT as a label
//
// The steps between `repeat NUMBER` and `end` are done NUMBER times. Names with spaces stand in quotes; lines
// that begin with # are comments.
//
// From the file `-` it takes one command after the other as somebody types them, answers `done` or what went
// wrong, and the game stands still in between: so one can play and look at leisure.
class Robot : public Component {
public:
    static Handle<Robot> play(const std::string& file);  // throws Error if it can't be read or understood
    bool over() const { return ended; }
    const std::string& failure() const { return problem; }  // with the line; empty if all went well

    void OnUpdate() override;

private:
    using Command = RobotCommand;
    using Run = Routine (Robot::*)(Command);
    static Run find(const std::string& name);

    Routine Play(), Listen();
    Routine Do(Command);
    Routine Wait(Command), Gone(Command), Tap(Command), Hold(Command), Drag(Command), Follow(Command),
        Wheel(Command), Type(Command), Key(Command), Back(Command);
    Routine Sleep(Command), Pass(Command), Date(Command), Expect(Command), Print(Command), Tree(Command),
        Shot(Command);
    Routine Measure(Command), Roam(Command);
    Routine Stray();
    Routine Until(Func<std::string()> obstacle, float patience);
    Routine Touch(std::vector<Vec2> way, float holdSeconds, float moveSeconds);

    std::string file, problem;
    std::vector<Command> script;
    bool ended = false;
    double measuredAt = 0;   // real time of the last `measure`
    float longestFrame = 0;  // since then, in real seconds
    int lackedBefore = 0;    // frames that had lacked pictures by then
};
