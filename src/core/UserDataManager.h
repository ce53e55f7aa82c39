#pragma once

#include "core/userdata/PlayerCurrencies.h"
#include "core/userdata/PlayerDecos.h"
#include "core/userdata/PlayerDock.h"
#include "core/userdata/PlayerDresses.h"
#include "core/userdata/PlayerFriends.h"
#include "core/userdata/PlayerGarden.h"
#include "core/userdata/PlayerInventory.h"
#include "core/userdata/PlayerLimits.h"
#include "core/userdata/PlayerOrders.h"
#include "core/userdata/PlayerPicnic.h"
#include "core/userdata/PlayerPresents.h"
#include "core/userdata/PlayerProduction.h"
#include "core/userdata/PlayerQuests.h"
#include "core/userdata/PlayerSettings.h"
#include "core/userdata/PlayerShops.h"
#include "core/userdata/PlayerSubscriptions.h"
#include "core/userdata/PlayerSwitches.h"
#include "core/userdata/PlayerTiles.h"

// Reads and changes the player's state under the rules of the game; everybody above goes through here. A
// change holds at once and raises its events; the caller reports it to the server afterwards. Adding stops
// silently at the limits of MaxDirectory, except for bought jewels and what lies in the warehouse. Spending a
// currency checks nothing: ask CountDirectory first. What isn't there is answered with null, 0, false or an
// empty text. Lists and maps are the live ones, not copies. Times are milliseconds on the server's clock
// (CommonUtil::DeviceTime). What belongs together stands in a class of its own, in core/userdata.
class UserDataManager : public PlayerCurrencies,
                        public PlayerInventory,
                        public PlayerLimits,
                        public PlayerTiles,
                        public PlayerProduction,
                        public PlayerDecos,
                        public PlayerDresses,
                        public PlayerSettings,
                        public PlayerPresents,
                        public PlayerOrders,
                        public PlayerQuests,
                        public PlayerFriends,
                        public PlayerShops,
                        public PlayerSubscriptions,
                        public PlayerPicnic,
                        public PlayerGarden,
                        public PlayerDock,
                        public PlayerSwitches {};
