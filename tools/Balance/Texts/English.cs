/*
 * Fills tree.Texts with the English names and descriptions for the data, and with the texts of
 * quests. AddTo runs the whole pass: it spreads the rows of Things over the ids that IdsOf finds,
 * adds building facts, writes the quest texts, numbers the later nights and copies in the pairs
 * from Words. AddWeaponFacts comes last, because it extends weapon descriptions and borrows the
 * names of unit types, both of which the earlier steps have put into the tree. The tree carries
 * all state between the steps, so their order matters, and its documents must be there before the
 * pass begins.
 */
namespace Balance;

/// <summary>The names and descriptions of all that the data name. Short, plain, a little dry.</summary>
static partial class English
{
    /// <summary>By id without <c>json/</c>. An id that ends in <c>_</c> stands for all levels of a family.</summary>
    static readonly (string Id, string Name, string Description)[] Things =
    [
        (
            "buildings/Building_MainBuilding_",
            "Farmhouse",
            "Home, store and last stand. If it falls, the night is lost."
        ),
        ("buildings/Building_Tower_", "Watchtower", "Room for one guard, who sees and shoots farther from up there."),
        ("buildings/Building_Fence_", "Fence", "Keeps the dead busy while your guards take aim."),
        ("buildings/Building_LongFence_", "Long Fence", "Four steps of fence in one go. Turn it to close a corner."),
        ("buildings/Building_Spikes_00", "Spikes", "Whoever walks into them walks slower after that."),
        ("buildings/Building_BearTrap_00", "Bear Trap", "Bites three times a night, and doesn't let go soon."),
        ("buildings/Building_Mine_00", "Mine", "Hisses for a second, then clears the lawn. Once a night."),
        (
            "buildings/Building_TeslaCoil_00",
            "Tesla Coil",
            "Click it at night. Whoever it shocks feels every bullet more."
        ),
        ("buildings/Building_Spikes_01", "Barbed Spikes", "Whoever bleeds walks slower, and feels every bullet more."),
        ("buildings/Building_Spikes_02", "Tarred Spikes", "Whoever is full of tar crawls, and burns like a torch."),
        (
            "buildings/Building_BearTrap_01",
            "Chained Bear Trap",
            "Holds the big ones, and all who stumble over them. Blasts hurt them more."
        ),
        ("buildings/Building_Mine_01", "Fire Mine", "A bang, and then a lawn on fire. Once a night."),
        ("buildings/Building_TeslaCoil_01", "Twin Coil", "Click it at night. Whoever it shocks forgets how to walk."),
        (
            "buildings/Building_CryoMine_",
            "Frost Mine",
            "They freeze for ten seconds, and each shot hurts them twice. Three times a night."
        ),
        ("buildings/Building_Dynamite_", "Dynamite", "Click it at night, when enough of them stand around it. Once."),
        ("buildings/Building_HunterHouse_", "Hunter", "He brings home what he catches. Nothing to collect."),
        ("buildings/Building_Plant_", "Cornfield", "Grows the food that everybody eats, every day."),
        ("buildings/Building_Lumbermill_", "Lumber Mill", "Saws wood all day, and you keep your trees."),
        ("buildings/Building_AmmoFactory_", "Ammo Works", "Fills cartridges for the larger guns."),
        ("buildings/Building_Cellar_", "Cellar", "Dry, mostly. Each level sleeps one more survivor."),
        ("buildings/Building_Warehouse_", "Warehouse", "Holds what the farmhouse has no room for."),
        ("buildings/Building_Bunker_", "Bunker", "Two guards, back to back, behind walls that soften every blow."),
        ("buildings/Building_Quarry_", "Quarry", "Breaks stone for what is meant to last."),
        ("buildings/Building_Sickbay_", "Sickbay", "Gets the knocked-out back on their feet sooner."),
        ("buildings/Building_RadioTower_", "Radio Tower", "Listens to the valley. Each level finds one more mission."),
        ("buildings/Building_Bank_", "Vault", "Collects a little gold, even while you are away."),
        ("buildings/Building_ArmyCamp_", "Camp", "Pens the dead that you send on raids. Mind the gate."),
        ("buildings/Building_ResearchLab_", "Research Lab", "Finds out what else fits into a grenade."),
        (
            "buildings/Building_CloneLaboratory_",
            "Clone Laboratory",
            "Makes your raiders tougher, all of a kind at once. Nobody asks how."
        ),
        ("buildings/Building_Lantern_", "Lantern", "A small warm light against a large cold dark."),
        ("buildings/Building_Flag_", "Flag", "Tells the valley that somebody still lives here."),
        ("buildings/Building_Campfire_", "Campfire", "Where the day's stories get longer."),
        ("buildings/Building_Well_", "Well", "The water is fine. We checked twice."),
        ("buildings/Building_Floodlight_", "Floodlight", "Shows what is coming. You may not like it."),
        ("buildings/Building_Scarecrow_", "Scarecrow", "The crows laugh at it. It keeps its post all the same."),
        ("buildings/Building_PlantPumpkin_", "Pumpkin Patch", "Nobody touches them before the first frost."),
        ("buildings/Building_PlantTomato_", "Tomato Bed", "The only red here that frightens nobody."),
        ("buildings/Building_Tree_", "Oak", "Shade today, planks tomorrow."),
        ("buildings/Building_Beech_", "Beech", "Straight, tall and in the way."),
        ("buildings/Building_Maple_", "Maple", "Too pretty to fell, until you need a fence."),
        ("buildings/Building_Sapling_", "Young Fir", "Not much wood, not much work."),
        ("buildings/Building_Fir_", "Old Fir", "A great deal of wood, for those who know how to drop it."),
        ("buildings/Building_Bush_", "Berry Bush", "A few sticks and a small lunch."),
        ("buildings/Building_Log_", "Fallen Log", "The storm did the hard part."),
        ("buildings/Building_Mushroom_", "Mushrooms", "Odell says they are the good kind."),
        ("buildings/Building_Crate_", "Supply Crates", "Somebody left in a hurry, and left the ammunition."),
        ("buildings/Building_Rock_", "Rock", "Stone, as it comes."),
        ("buildings/Building_Boulder_", "Boulder", "It was here first. It has a lot of stone to give."),
        ("buildings/Building_Wreck_", "Car Wreck", "It will never run again, but it is full of metal and wire."),
        ("units/Unit_Zombie_Tutorial", "Straggler", "Slow, frail and lost."),
        ("units/Unit_Zombie_Starter", "Shambler", "In no hurry. It has all night."),
        ("units/Unit_Zombie_Default", "Walker", "No trouble alone. It is never alone."),
        ("units/Unit_Zombie_Default_", "Hardened Walker", "The same plan, with more behind it."),
        ("units/Unit_Zombie_Angry", "Rager", "Faster and tougher than a walker, and takes it all personally."),
        ("units/Unit_Dog_Default", "Hound", "Quick and thin. Goes for whatever is nearest."),
        ("units/Unit_Dog_Default_", "Hardened Hound", "Just as quick, and no longer thin."),
        ("units/Unit_Spitter_Starter", "Spitter", "Stops short and spits acid over the fence."),
        ("units/Unit_Exploder_Default", "Bloater", "Bursts when it arrives. See that it doesn't arrive."),
        ("units/Unit_Exploder_Default_", "Hardened Bloater", "Takes longer to pop and leaves a bigger hole."),
        ("units/Unit_Camo_Default", "Lurker", "Guards can't aim at what they can't see. Look for the eyes, and click."),
        ("units/Unit_Brute_Default", "Brute", "Walks straight to the farmhouse, through whatever is between."),
        ("units/Unit_Brute_Default_", "Hardened Brute", "It has to duck under the gate now."),
        ("units/Unit_Crow_Default", "Crow", "Flies over fences and out of a shotgun's reach."),
        ("units/Unit_Charger_Default", "Charger", "Takes a run-up. The first blow is the worst."),
        ("units/Unit_Bear_Default", "Bear", "It was a bear before all this, too. Now it never sleeps."),
        ("units/Unit_Diva_Default", "Diva", "Sings at the walls. Her high note nails your guards to their spots."),
        ("units/Unit_Ghost_Default", "Ghost", "Floats over fences and traps, in no hurry at all."),
        ("units/Unit_Bandit_Default", "Bandit", "Alive, armed, and after your larder."),
        ("units/Unit_Fanatic_Default", "Leaper", "Jumps the last few steps."),
        ("units/Unit_Spitter_Starter_", "Hardened Spitter", "Has learned to aim."),
        ("units/Unit_Charger_Default_", "Hardened Charger", "The wall remembers it, too."),
        ("units/Unit_Bear_Default_", "Hardened Bear", "It answers to its name now. Nobody dares to call."),
        ("units/Unit_Fanatic_Default_", "Hardened Leaper", "Clears the fence with room to spare."),
        ("units/Unit_Fanatic_Shadow", "Shadow", "No guard sees it before it leaps. A trap or a blast gives it away."),
        ("units/Unit_Diva_Donna", "Night Nurse", "Follows the others and patches them up. Shoot her first."),
        ("units/Unit_Dog_Alpha", "Pack Leader", "When it howls, everything around it runs."),
        ("units/Unit_Spitter_Burning", "Furnace", "Spits embers. What it hits goes on burning."),
        ("units/Unit_Crow_Raven", "Raven", "Flies past the walls, straight at your guards."),
        ("units/Unit_Exploder_Acid", "Leaking Drum", "Its burst leaves walls soft. The next blow counts."),
        ("units/Unit_Brute_Angry", "Bell Ringer", "While its bells ring, your guards look at nothing else."),
        ("units/Unit_Zombie_Shield", "Doorman", "Bullets do half to all behind its door. Fire and blasts don't knock."),
        ("units/Unit_Charger_Burning", "Walking Pyre", "Sets fire to whatever it passes. Stop it far from the houses."),
        ("units/Unit_Bear_Frost", "Frost Bear", "Its blow numbs the guards above. They stay where they are."),
        ("units/Unit_Bandit_Sniper", "Marksman", "Looks for your guards, and shoots from farther off than a bandit."),
        ("units/Unit_Ghost_Wisp", "Wisp", "Floats over everything, and nobody sees it come."),
        ("survivors/Survivor_Mara", "Mara", "Found the farmhouse first, and means to keep it."),
        ("survivors/Survivor_Odell", "Odell", "A carpenter. Eats for two, builds for three."),
        ("survivors/Survivor_Juno", "Juno", "Used to deliver parcels. Still hates to be late."),
        ("survivors/Survivor_Pike", "Pike", "Says little, misses less."),
        ("survivors/Survivor_Bram", "Bram", "Carried that gun all the way from the coast. Don't ask him to run."),
        ("survivors/Survivor_Ines", "Ines", "Taught geography, and knows every shortcut in the valley."),
        ("survivors/Survivor_Tove", "Tove", "Plays no ball games any more, but kept the bat."),
        ("survivors/Survivor_Cole", "Cole", "Cleared weeds for the council. The tool is the same."),
        ("survivors/Survivor_Ruth", "Ruth", "Blasted quarries for thirty years. Stand behind her."),
        ("survivors/Survivor_Vesna", "Vesna", "Was paid by the night once. Never late for one."),
        ("survivors/Survivor_Harlan", "Harlan", "Guarded banks, when there was something in them."),
        ("survivors/Survivor_Sabine", "Sabine", "The patrons send her, and she sends them letters."),
        ("survivorSkills/Skill_Focus", "Focus", "For eight seconds every shot hits much harder."),
        ("survivorSkills/Skill_Blast", "Blast", "One shell that bursts in the middle of the crowd."),
        ("survivorStats/Stat_Weapons", "Weapons", "More damage with every shot."),
        ("survivorStats/Stat_Eyesight", "Eyesight", "More hits, and more of them critical."),
        ("survivorStats/Stat_Speed", "Speed", "Changes posts faster."),
        ("survivorStats/Stat_Crafting", "Crafting", "Builds faster and wastes less."),
        ("survivorStats/Stat_Food", "Appetite", "The food that this survivor eats in a day."),
        ("survivorStats/Stat_Morale", "Morale", "The skill is ready sooner."),
        ("survivorStats/Stat_Intelligence", "Wits", "Missions go well more often."),
        ("weapons/pistol_1", "Old Revolver", "It came with the house."),
        ("weapons/pistol_2", "Service Pistol", "Well oiled by somebody who no longer needs it."),
        ("weapons/pistol_3", "Hand Cannon", "Use both hands."),
        ("weapons/shotgun_1", "Farm Shotgun", "Short reach, wide welcome. No use against birds, oddly."),
        ("weapons/shotgun_2", "Pump Shotgun", "Hits up to three at once, as long as they stay on the ground."),
        ("weapons/shotgun_3", "Riot Gun", "Made for crowds."),
        ("weapons/assault_1", "Taped Carbine", "Fires fast, and roughly forwards."),
        ("weapons/assault_2", "Patrol Rifle", "Fires fast, and needs no tape."),
        ("weapons/assault_3", "Battle Rifle", "The army's best. The army wasn't using it."),
        ("weapons/sniper_1", "Hunting Rifle", "One slow shot from far away."),
        ("weapons/sniper_2", "Marksman Rifle", "The scope is only a little cracked."),
        ("weapons/sniper_3", "Long Rifle", "For brutes, and for whatever stands behind them."),
        ("weapons/heavy_1", "Rusty Machine Gun", "Goes through two of them at a time, and through your ammunition."),
        ("weapons/heavy_2", "Belt Gun", "Heavy to carry, heavier to face."),
        ("weapons/heavy_3", "Rotary Gun", "Ends most arguments."),
        ("weapons/melee_1", "Nailed Bat", "Needs no ammunition, only nerve."),
        ("weapons/melee_2", "Fire Axe", "Break glass in case of company."),
        ("weapons/melee_3", "Sledgehammer", "One swing settles it."),
        ("weapons/flamethrower_1", "Weed Burner", "Burns all that stands close together."),
        ("weapons/flamethrower_2", "Pump Torch", "Twice the pressure, and half the eyebrows."),
        ("weapons/flamethrower_3", "Dragon", "Nobody asks where it got the name."),
        ("weapons/launcher_1", "Flare Mortar", "Slow, loud, and best into a crowd."),
        ("weapons/launcher_2", "Shoulder Launcher", "Point the end with the arrow at them."),
        ("weapons/launcher_3", "Siege Launcher", "Leaves a hole where the crowd was."),
        ("weapons/pistol_4", "Duelling Pistol", "The other one lost."),
        ("weapons/pistol_5", "Last Word", "Usually it is."),
        ("weapons/shotgun_4", "Twin Shotgun", "Two barrels for each hand."),
        ("weapons/shotgun_5", "Doorbell", "Nobody rings twice."),
        ("weapons/assault_4", "Guard's Rifle", "Still has its number on it."),
        ("weapons/assault_5", "Night Shift", "Never asks for a break."),
        ("weapons/sniper_4", "Ridge Rifle", "Made for the far side of the valley."),
        ("weapons/sniper_5", "Long Goodbye", "They never hear it."),
        ("weapons/heavy_4", "Tower Gun", "It took four to carry it up."),
        ("weapons/heavy_5", "Thunderbox", "The windows rattle first."),
        ("weapons/melee_4", "Chain Blade", "Loud, but thorough."),
        ("weapons/melee_5", "Wrecking Bar", "Opens anything."),
        ("weapons/flamethrower_4", "Furnace Hose", "Keep the wind behind you."),
        ("weapons/flamethrower_5", "Sunrise", "Comes early."),
        ("weapons/launcher_4", "Yard Mortar", "The neighbours have moved out."),
        ("weapons/launcher_5", "Full Stop", "No more questions."),
        ("consumables/Grenade_", "Grenade", "Hurts everything in a small circle, at once."),
        ("consumables/Flare_", "Flare", "Draws the dead away from your walls for a while."),
        ("consumables/Molotov_", "Fire Bottle", "Leaves a patch of fire for them to walk through."),
        ("consumables/Repairkit_", "Repair Kit", "Planks and nails, for a building that can't wait until morning."),
        ("consumables/Flash_", "Flash Charge", "Dazed enemies walk and strike slowly."),
        ("consumables/Turret_", "Turret", "Fires at all that comes near, until it runs dry."),
        ("missions/Mission_Scout", "A Look Around", "There is a woodpile behind the hill. Probably unguarded."),
        ("missions/Mission_Wood", "The Timber Yard", "Cut, dried and stacked. It only needs carrying."),
        ("missions/Mission_Stone", "The Fallen Chapel", "Good stone, and nobody left to mind."),
        ("missions/Mission_Scrap", "The Motorway", "Six miles of parked cars, all with parts."),
        ("missions/Mission_Weapon", "The Checkpoint", "The soldiers left. Their lockers didn't."),
        ("missions/Mission_Supplies", "The Hardware Shop", "Anything that burns, bangs or mends."),
        ("missions/Mission_Gold", "The Pawnshop", "Traders still take gold. Habit, most likely."),
        ("missions/Mission_Rounds", "The Long Round", "Every barn and shed in the valley. Home by dusk."),
        ("missions/Mission_Survivor", "Smoke on the Ridge", "The dead don't light fires. Go and say hello."),
        ("nights/Tutorial_Night_01", "The Long Night", "They have found the house."),
        ("nights/Night_001", "Night 1", "A few slow ones, from the east and the northwest."),
        ("nights/Night_002", "Night 2", "Barking in the west. Somebody is running ahead of it."),
        ("nights/Night_003", "Night 3", "Something out there is clearing its throat."),
        ("nights/Night_004", "Night 4", "One of them is very round. Shoot that one first."),
        ("nights/Night_005", "Night 5", "The tracks in the north are as long as an arm."),
        ("nights/Night_006", "Night 6", "Fewer than yesterday, as far as anyone can see."),
        ("nights/Night_007", "Night 7", "The crows have stopped waiting."),
        ("nights/Night_008", "Night 8", "Nothing new tonight. Only a lot of it."),
        ("nights/Night_009", "Night 9", "Something with horns is pawing the ground."),
        ("nights/Night_010", "Night 10", "All the big ones, together."),
        ("seasons/Spring", "Spring", "Things grow."),
        ("seasons/Summer", "Summer", "Long days. The nights are no shorter."),
        ("seasons/Autumn", "Autumn", "Bring it in while you can."),
        ("seasons/Winter", "Winter", "White roofs, and every footprint shows."),
        ("weathers/Sunny", "Calm weather", "Good weather for building."),
        ("weathers/Rain", "Rain", "The dead don't mind it."),
        ("weathers/Storm", "Thunderstorm", "Lightning looks for the tallest roof."),
        ("weathers/Hail", "Hail", "As big as eggs, and aimed at the roofs."),
        ("weathers/Blizzard", "Blizzard", "Each gust numbs the guards it hits."),
        ("shopLootCrates/Crate_Survivor", "Survivor Chest", "A new face, or experience for one you know."),
        ("shopLootCrates/Crate_Resource", "Builder's Bag", "Stone and wood."),
        (
            "shopLootCrates/Crate_Weapon",
            "Weapon Crate",
            "One good weapon of any kind. The lid is nailed, so no peeking."
        ),
        ("dailyOffers/Offer_1", "Gear of the Day", "Something to throw."),
        ("dailyOffers/Offer_2", "Goods of the Day", "Something to build with."),
        ("dailyOffers/Offer_3", "Weapon of the Day", "Something to point."),
        ("dailyOffers/Offer_4", "Face of the Day", "Somebody to talk to."),
        ("virtualGoods/Gems_Small", "Handful of Gems", "20 gems."),
        ("virtualGoods/Gems_Big", "Box of Gems", "120 gems."),
        (
            "virtualGoods/Settler_Bundle",
            "Settler's Bundle",
            "Wood, stone and ammunition. The larger your farmhouse, the more."
        ),
        ("goldPackages/Gold_Small", "Purse of Gold", "100 gold."),
        ("goldPackages/Gold_Big", "Chest of Gold", "600 gold."),
        ("virtualGoods/Patron", "Village Patron", "Better daily gifts, faster levels, and Sabine on guard."),
        ("virtualGoods/Challenge_Pass", "Challenge Pass", "A second reward for every step of the challenge."),
        ("virtualGoods/Defender_Bundle", "Defender's Bundle", "A Belt Gun, a Patrol Rifle and 250 gold."),
        ("virtualGoods/AdFree", "Film Pass", "The reward of every film, without watching it."),
        ("villageWorkers/Workers_3", "Third Toolbox", "Three survivors can work at the same time."),
        ("villageWorkers/Workers_4", "Fourth Toolbox", "Four survivors can work at the same time."),
        ("shields/Guard_2h", "Short Watch", "Keeps raiders off for two hours, once your shield has run out."),
        ("shields/Shield_1d", "Day Shield", "Nobody can raid you for a day."),
        ("shields/Shield_2d", "Weekend Shield", "Nobody can raid you for two days."),
        ("shields/Shield_7d", "Week Shield", "Nobody can raid you for a whole week."),
        ("portraits/Portrait_1", "The Settler", "Came to stay."),
        ("portraits/Portrait_2", "The Builder", "Measures twice."),
        ("portraits/Portrait_3", "The Runner", "Back before dark."),
        ("portraits/Portrait_4", "The Lookout", "Saw it coming."),
        ("portraits/Portrait_5", "The Elder", "Remembers the first night."),
        ("portraits/Portrait_6", "The Tinkerer", "It only looks broken."),
        ("portraits/Portrait_7", "The Victor", "Gold suits her."),
        ("portraits/Portrait_8", "The King of the Hill", "It is a small hill."),
        ("clanProjects/Project_Tower_01", "Spyglasses", "The clan's towers shoot a little further."),
        ("clanProjects/Project_Tower_02", "Signal Fires", "The clan's towers shoot further."),
        ("clanProjects/Project_Tower_03", "Searchlights", "The clan's towers shoot much further."),
        ("clanProjects/Project_Main_01", "Thicker Walls", "The clan's farmhouses withstand a little more."),
        ("clanProjects/Project_Main_02", "Stone Footings", "The clan's farmhouses withstand more."),
        ("clanProjects/Project_Main_03", "Iron Shutters", "The clan's farmhouses withstand much more."),
        ("clanProjects/Project_Lumbermill_01", "Shared Saws", "The clan's lumber mills cut a little more wood."),
        ("clanProjects/Project_Lumbermill_02", "Water Wheel", "The clan's lumber mills cut more wood."),
        ("clanProjects/Project_Lumbermill_03", "Steam Saw", "The clan's lumber mills cut much more wood."),
        ("currency/gold", "Gold", "Buys time, training and what you lack."),
        ("currency/gem", "Gems", "Rare. They open survivor chests."),
        ("resource/wood", "Wood", "From trees and the lumber mill. Everything is built of it."),
        ("resource/stone", "Stone", "From rocks and the quarry, for the higher levels."),
        ("resource/food", "Food", "From the fields. Eaten every day, and on missions."),
        ("resource/ammo", "Ammo", "From crates and the ammo works. Larger guns use some every night."),
        ("resource/metal", "Metal", "From wrecks and missions."),
        ("resource/wire", "Wire", "From wrecks and missions."),
        ("resource/weaponParts", "Weapon Parts", "Springs and screws that make a weapon better."),
    ];

    /// <summary>
    /// Name is the short form that Id.Quest turns into a full id, so it takes no json/ prefix and
    /// must match the quest in the data. Finish may be null, and then the quest gets no finish text
    /// at all. Numbers and names inside the texts are plain words, not read from the data: if the
    /// goal of Kill_900 changes, its objective must be changed by hand, and so must "Train Mara" if
    /// she is renamed in Things. The number in a Name need not be the one in its text:
    /// Upgrade_Main_03 asks for level 4, Upgrade_Main_04 for level 5.
    /// </summary>
    static readonly (string Name, string Title, string Objective, string Description, string? Finish)[] QuestTexts =
    [
        (
            "Build_Plant_01",
            "Daily Bread",
            "Build a cornfield",
            "The tins won't last. Let's put some corn in the ground.",
            "That's supper sorted. Eventually."
        ),
        (
            "Build_Lumbermill_01",
            "Planks",
            "Build a lumber mill",
            "We'll run out of trees before we run out of plans. Build a lumber mill.",
            "Come by now and then and collect the wood."
        ),
        (
            "Night_Win_01",
            "Until Morning",
            "Survive a night",
            "They come as soon as it is dark.",
            "Still here. Let's see what they dropped."
        ),
        (
            "Upgrade_Main_01",
            "A Better Roof",
            "Upgrade the farmhouse",
            "A bigger house lets us build more of everything else.",
            "Now there is room for new buildings."
        ),
        (
            "Build_Cellar_01",
            "Spare Beds",
            "Build a cellar",
            "More people will come. They'll want somewhere to sleep.",
            "One more bed. Somebody will need it soon."
        ),
        (
            "Survivor_Level_01",
            "Practice",
            "Train Mara",
            "I have learned a thing or two. Give me a good meal and a level.",
            "Thank you. One of us had to get better at this."
        ),
        (
            "Mission_01",
            "Over the Hill",
            "Finish a mission",
            "There's more out there than here. Send somebody to look.",
            "Back in one piece, and not empty-handed."
        ),
        (
            "Weapon_Equip_01",
            "Trade Up",
            "Equip the better weapon",
            "That weapon does no good in the cupboard. Hand it to somebody.",
            "Much better."
        ),
        (
            "Campaign",
            "A Gift from Outside",
            "Win 3 nights",
            "Somebody out there has a prize for whoever holds out.",
            null
        ),
        (
            "Build_Tower_02",
            "Another View",
            "Have two watchtowers",
            "They come from more sides now. A second watchtower would see them.",
            "Now they can't surprise us. Only visit."
        ),
        ("Kill_50", "Thinning Out", "Defeat enemies", "It won't be all of them, but it's a start.", null),
        ("Night_05", "The Big One", "Survive night 5", "Whatever made those tracks is coming here.", null),
        (
            "Upgrade_Main_02",
            "Built to Last",
            "Upgrade the farmhouse again",
            "Wood got us this far. The next floor needs stone.",
            null
        ),
        ("Build_Vault_01", "Savings", "Build a vault", "Gold under the mattress earns nothing.", null),
        ("Night_10", "Settled", "Survive night 10", "Ten nights, and we can call it a village.", null),
        (
            "Upgrade_Main_03",
            "Room to Grow",
            "Upgrade the farmhouse to level 4",
            "More walls, more guards, and the ferry beyond the hill.",
            null
        ),
        (
            "Gather_05",
            "Clear Ground",
            "Clear 5 trees, rocks or wrecks",
            "They hide behind everything that we leave standing.",
            null
        ),
        ("Night_15", "Horns", "Survive night 15", "Something large is gathering them. It carries a fine pistol.", null),
        (
            "Missions_04",
            "Legwork",
            "Finish 4 missions",
            "The valley is full of things that nobody will come back for.",
            null
        ),
        (
            "Harvest_40",
            "Full Baskets",
            "Collect 40 harvests",
            "Full fields stop growing. Go round with the basket.",
            null
        ),
        ("Spikes_Level_01", "Barbs", "Have 4 barbed spikes", "The old ones only slow them down. Wire does more.", null),
        (
            "Gear_10",
            "Loud Arguments",
            "Use 10 pieces of gear in the fight",
            "It does no good in the shed. Throw it.",
            null
        ),
        ("Night_22", "Three Weeks", "Survive night 22", "Three weeks. The first ones said three days.", null),
        (
            "Upgrade_Main_04",
            "The Big House",
            "Upgrade the farmhouse to level 5",
            "Frost mines, chained traps, better guns on sale. It needs a roof.",
            null
        ),
        ("People_05", "Old Hands", "Have 3 survivors of level 5", "One good guard is luck. Three are a plan.", null),
        (
            "Materials_02",
            "Haulage",
            "Finish 2 missions for materials",
            "Timber, stone, scrap. Whatever they let you carry.",
            null
        ),
        (
            "Kill_900",
            "A Long List",
            "Defeat 900 enemies",
            "Odell keeps the count on the barn door. He needs another door.",
            null
        ),
        ("Night_28", "The Pack", "Survive night 28", "That howl isn't for the moon. It is for the others.", null),
        ("Upgrades_05", "Nothing Stays", "Upgrade 5 buildings", "If it stands still, nail something to it.", null),
        (
            "Trophies_150",
            "A Name",
            "Earn 150 trophies",
            "People talk about this farm. Give them something to say.",
            null
        ),
        (
            "Missions_Fast",
            "Be Quick",
            "Finish 2 missions",
            "Good shoes are worth more than a good rifle. Ask Juno.",
            null
        ),
        ("Night_34", "Embers", "Survive night 34", "They have learned to bring their own fire.", null),
        (
            "Upgrade_Main_05",
            "Landmark",
            "Upgrade the farmhouse to level 6",
            "You can see it from the ridge. So can they.",
            null
        ),
        (
            "Training_03",
            "Evening School",
            "Train survivors 3 times",
            "Food, gold and a teacher who shouts. It works.",
            null
        ),
        ("People_07", "A Full Table", "Know 7 survivors", "More people than beds. You choose who stands guard.", null),
        ("Kill_1200", "The Other Door", "Defeat 1200 enemies", "The second barn door is full as well.", null),
        ("Night_42", "Walking Fire", "Survive night 42", "It burns, it runs, and it wants the barn.", null),
        (
            "Gear_15",
            "Stocktaking",
            "Use 15 pieces of gear in the fight",
            "Winter is coming, and the shed leaks. Use it up.",
            null
        ),
        ("Spikes_Level_02", "Tar", "Have 2 tarred spikes", "It smells, it sticks and it burns. Lovely.", null),
        ("Night_47", "First Snow", "Survive night 47", "Every footprint shows now. There are a lot of them.", null),
        (
            "Missions_05",
            "Sledges",
            "Finish 5 missions",
            "The road is frozen, and everything slides. Bring more home.",
            null
        ),
        ("People_10", "Masters", "Have 4 survivors of level 9", "They finish each other's targets.", null),
        ("Night_53", "Scopes", "Survive night 53", "The ones on the ridge are alive, and they aim.", null),
        ("Trophies_400", "Famous", "Earn 400 trophies", "Somebody has put us on a map. With a skull, but still.", null),
        ("Kill_1500", "No More Doors", "Defeat enemies", "Odell has started on the wall.", null),
        (
            "Night_60",
            "Sixty",
            "Survive night 60",
            "They will all come. So will the morning.",
            "Sixty nights, and the farm stands. If it gets too quiet, the map still has stars to win."
        ),
    ];

    /// <summary>
    /// Expects a tree whose documents are already loaded, since both the families in Things and the
    /// weapon facts are read from them; a family whose documents came later would get no texts.
    /// Meant to run once for a tree: a second run would add the same keys again, and AddWeaponFacts
    /// would start from descriptions that it has already extended. A new step that reads texts
    /// belongs after the step that writes them.
    /// </summary>
    public static void AddTo(BalanceTree tree)
    {
        // Goes first because later steps build on its result: AddWeaponFacts reads the weapon
        // descriptions that are stored here. One row may fill many entries. A plain id such as
        // weapons/pistol_1 gives one name and one description, while a family with three levels in
        // the data gives three of each, all with the same words. The night rows here cover
        // Night_001 to Night_010 and the tutorial night; the loop further down numbers the rest.
        foreach (var (stem, name, description) in Things)
        {
            // The rows leave out json/, and it is put back here, because documents and lookups use
            // the full id. A family that matches no document runs this loop zero times and passes
            // in silence, so a misspelt stem shows up only as missing texts. A plain id is added
            // without a look at the documents, so a misspelt one leaves an entry that belongs to
            // nothing. IdsOf is still walking the documents while the body runs, so the body
            // should write texts and leave the documents alone.
            foreach (var id in IdsOf(tree, "json/" + stem))
                Add(id, name, description);
        }

        // At this point the names and descriptions from Things are in tree.Texts, for every level
        // of a building that the documents hold. The quest texts, the numbered nights and the
        // pairs from Words are not there yet. Whatever this step looks up must therefore come from
        // Things or from the documents; if it should ever need a word such as a BuildingBonusType
        // label, the loop over Words would have to move above it.
        AddBuildingFacts(tree);

        // A quest fills three entries, or four if it has a finish. Build_Plant_01 gets "Daily
        // Bread" as its name, "The tins won't last..." as its description, "Build a cornfield" as
        // its objective and "That's supper sorted. Eventually." as its finish. Kill_50 gets only
        // the first three. Quests have a table of their own because the rows of Things have no
        // place for the last two texts.
        foreach (var (name, title, objective, description, finish) in QuestTexts)
        {
            // The full id is made once and shared by all the entries of the quest, so that they
            // can't drift apart. Unlike a row of Things, the name doesn't go through IdsOf: it
            // stands for exactly one quest, a trailing underscore would mean nothing special, and
            // nobody checks here that the quest exists in the documents.
            var id = Id.Quest(name);
            // The title takes the place that the name has in Things, so a quest's heading is found
            // under its bare id like the name of a building or a unit. The objective is not part
            // of this call, because Add knows only the two texts that all things share.
            Add(id, title, description);
            // The key is the id followed by .objective, and whoever shows the quest must build it
            // the same way. It is made by printing the id itself, whereas Add reads id.value, so
            // the two agree only as long as a TemplateId prints as its value. The objective is
            // never null in the table, so no check is needed, unlike for the finish.
            tree.Texts.Add($"{id}.objective", objective);
            // A null finish leaves the key out altogether instead of storing an empty text, so a
            // reader can tell "nothing to say" from a text by asking whether the key exists. Code
            // that shows the finish must therefore expect the key to be missing: Campaign, for
            // one, has none. An empty string in the table would still be stored, so use null to
            // leave the text out.
            if (finish is not null)
                tree.Texts.Add($"{id}.finish", finish);
        }

        // Nights with a plan of their own are named in Things; the others only get a number. With
        // ten plans the loop would start at 11 and go up to and including Tuning.Nights, and if
        // there were no more nights than plans it would add nothing. A longer FirstNights.Plans
        // moves the start, so each added plan needs its own row in Things, or that night has no
        // name. These nights get no description. The number is handed over beside the pattern
        // "Night {0}" and not baked into the string.
        for (var number = FirstNights.Plans.Length + 1; number <= Tuning.Nights; number++)
            tree.Texts.Add(Id.Night(number).value, new("Night {0}", number));
        // Copies the pairs under their keys as they are, without a prefix and without a
        // description, which is why Add isn't used. It must stay above AddWeaponFacts, which looks
        // up keys such as UnitType_Zombie from this list. A key here must not repeat one from
        // Things, the quests or the nights, since all of them share tree.Texts.
        foreach (var (key, text) in Words())
            tree.Texts.Add(key, text);
        // Stays last because it needs two earlier results at once: the weapon descriptions from
        // Things, which it extends, and the unit type names from Words, which it puts into the new
        // sentence. Moved above either loop, it would ask for keys that this method hasn't added
        // yet.
        AddWeaponFacts(tree);

        // Stores the two texts that Things and quests have in common, so that both tables form
        // their keys in the same way. It writes to the tree that was passed to AddTo, and takes
        // plain strings, which become phrases on the way in. It is meant for entries that have
        // both a name and a description; those with a single text, such as the later nights and
        // the pairs from Words, go straight to tree.Texts.
        void Add(TemplateId id, string name, string description)
        {
            // The name lies under the bare id, with nothing appended. The loop over the later
            // nights writes to the same kind of key through Id.Night, so a screen can ask for the
            // name of any night in one way, whether the text was written by hand or numbered.
            tree.Texts.Add(id.value, name);
            // The description's key comes from Id.DescriptionKey and is not spelled out here,
            // because AddWeaponFacts has to find the same entry again. Build it through that
            // method wherever a description is read or replaced; a key put together by hand could
            // miss the entry if the form ever changes.
            tree.Texts.Add(Id.DescriptionKey(id), description);
        }
    }

    /// <summary>Whom a weapon hurts more follows from the data.</summary>
    static void AddWeaponFacts(BalanceTree tree)
    {
        // Weapons without modificators are passed over, since they would end up with "Strong
        // against:" and nothing after it. Their descriptions stay just as Things gave them. The
        // list itself must not be null, only empty. Being in the list is enough for a unit type to
        // be named: the size of an entry's effect isn't looked at, so an entry that made a weapon
        // weaker would be listed as a strength too.
        foreach (var weapon in tree.All<WeaponBalanceValues>().Where(weapon => weapon.unitModificators.Count > 0))
        {
            // The weapon's id has to be the full one, as in json/weapons/pistol_1, because that is
            // how the loop over Things stored the description. A weapon that has modificators
            // needs a row in Things as well: the text under this key is read below before it is
            // replaced, and this method doesn't supply one.
            var key = Id.DescriptionKey(new(weapon.id));
            // Each unit type is turned into the label that Words gave it, by the same pattern that
            // Names uses for its keys: entries for Zombie and Dog become Walker and Hound. A new
            // replacement in Words thus reaches the weapon descriptions by itself. The names
            // follow the order of the entries, and a type listed twice is named twice. Nothing is
            // looked up yet; the query runs when the next statement turns it into a list.
            var kinds = weapon.unitModificators.Select(entry => tree.Texts[$"UnitType_{entry.unitType}"]);
            // The old description is kept and the new sentence joined to it, and the result is put
            // back under the same key, so weapon screens need no second lookup. For a pistol_1
            // with entries for Zombie and Dog, "It came with the house." would be followed by the
            // "Strong against" sentence with Walker and Hound as its list. ToList makes the
            // lookups happen now and hands over a finished list. The names go in as phrases, not
            // as one joined string, so putting them together is left to Phrase.
            tree.Texts[key] = tree.Texts[key].Then(new("Strong against: {0}.", kinds.ToList()));
        }
    }

    /// <summary>Screens ask with the full id, so each level repeats its family's texts.</summary>
    static IEnumerable<TemplateId> IdsOf(BalanceTree tree, string stem) =>
        stem.EndsWith('_')
            ? tree
                .Documents.Where(document => document.id[..^2] == stem)
                .Select(document => new TemplateId(document.id))
            : [new(stem)];
}
