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
        ("buildings/Building_Spikes_", "Spikes", "Whoever walks into them walks slower after that."),
        ("buildings/Building_BearTrap_", "Bear Trap", "Bites three times a night, and doesn't let go soon."),
        ("buildings/Building_Mine_", "Mine", "Hisses for a second, then clears the lawn. Once a night."),
        (
            "buildings/Building_TeslaCoil_",
            "Tesla Coil",
            "Click it at night. Whoever it shocks feels every bullet more."
        ),
        ("buildings/Building_HunterHouse_", "Hunter", "He brings home what he catches. Nothing to collect."),
        ("buildings/Building_Plant_", "Cornfield", "Grows the food that everybody eats, every day."),
        ("buildings/Building_Lumbermill_", "Lumber Mill", "Saws wood all day, and you keep your trees."),
        ("buildings/Building_AmmoFactory_", "Ammo Works", "Fills cartridges, the price of every night."),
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
        ("seasons/Winter", "Winter", "Nothing grows."),
        ("weathers/Sunny", "Clear sky", "Good weather for building."),
        ("weathers/Rain", "Rain", "The dead don't mind it."),
        ("weathers/Storm", "Thunderstorm", "Lightning looks for the tallest roof."),
        ("weathers/Hail", "Hail", "As big as eggs, and aimed at the roofs."),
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
        ("virtualGoods/Settler_Bundle", "Settler's Bundle", "150 wood, 80 stone and 60 ammunition."),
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
        ("resource/ammo", "Ammo", "From crates and the ammo works. Every night uses some."),
        ("resource/metal", "Metal", "From wrecks and missions."),
        ("resource/wire", "Wire", "From wrecks and missions."),
        ("resource/weaponParts", "Weapon Parts", "Springs and screws that make a weapon better."),
    ];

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
            "They only come after dark. Drag the sun to the evening when you are ready.",
            "Still here. Let's see what they dropped."
        ),
        (
            "Upgrade_Main_01",
            "A Better Roof",
            "Upgrade the farmhouse",
            "A bigger house lets us build more of everything else.",
            "Now there is room for more of us."
        ),
        (
            "Build_Cellar_01",
            "Spare Beds",
            "Build a cellar",
            "More people will come. They'll want somewhere to sleep.",
            "One more bed. Upgrade it for the next."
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
            null
        ),
        ("Kill_50", "Thinning Out", "Defeat 150 enemies", "It won't be all of them, but it's a start.", null),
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
    ];

    public static void AddTo(BalanceTree tree)
    {
        foreach (var (stem, name, description) in Things)
        {
            foreach (var id in IdsOf(tree, "json/" + stem))
                Add(id, name, description);
        }

        AddBuildingFacts(tree);

        foreach (var (name, title, objective, description, finish) in QuestTexts)
        {
            var id = Id.Quest(name);
            Add(id, title, description);
            tree.Texts.Add($"{id}.objective", objective);
            if (finish is not null)
                tree.Texts.Add($"{id}.finish", finish);
        }

        for (var number = FirstNights.Plans.Length + 1; number <= Tuning.Nights; number++)
            tree.Texts.Add(Id.Night(number).value, new("Night {0}", number));
        foreach (var (key, text) in Words())
            tree.Texts.Add(key, text);

        void Add(TemplateId id, string name, string description)
        {
            tree.Texts.Add(id.value, name);
            tree.Texts.Add(Id.DescriptionKey(id), description);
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
