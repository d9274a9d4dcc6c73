/*
 * Checks the accounts that PreparedAccount makes from lines of wishes, each a key and a value
 * parted by the first space. One test reads the results of many wishes in the player and his
 * village, one asks late villages for more buildings, and one makes sure that a wrong line is
 * refused with the line itself and a reason.
 */
namespace Balance.Tests;

public sealed class PreparedAccountTests
{
    [Fact]
    public void ItIsTheReferencePlayersWithWhatTheStoryAsksFor()
    {
        // The wishes mix named ones, such as gold or quest, with dotted paths that lead straight
        // to a field of the player. Day 4 is stored as number 3, since the village counts from 0,
        // and a value may contain spaces, as in Ann Lee.
        var (player, village) = PreparedAccount.Make([
            "day 4",
            "full stores",
            "gold 500",
            "survivor Ines",
            "benched Pike",
            "weapon pistol_2",
            "quest Kill_50 12",
            "building MainBuilding 2",
            "building RadioTower 0",
            "player.survivor.survivors.Mara.level.level 5",
            "player.displayName Ann Lee",
        ]);

        Assert.Equal((3, 500, "Ann Lee"), (village.day!.number, player.currency.gold, player.displayName));
        Assert.True(village.resource.wood > 500);
        Assert.Equal(5, player.survivor.survivors[Id.Survivor("Mara")].level.level);
        // The 12 is the progress that was asked for. The goal of 75 comes from the quest's data,
        // not from the 50 in its name.
        Assert.Contains(player.quest.quests.Values, quest => (quest.currentAmount, quest.goalAmount) == (12, 75));
        Assert.Contains(player.weapon.weapons.Values, weapon => weapon.templateId == Id.Weapon("pistol", 2));
        // Pike is benched, so of these two only Ines may be in the village.
        Assert.Equal(
            ["Ines"],
            new[] { "Ines", "Pike" }.Where(name =>
                village.survivor.survivors.Values.Any(survivor => survivor.templateId == Id.Survivor(name))
            )
        );
        var templates = village.building.buildings.Values.Select(building => building.templateId).ToList();
        Assert.Contains(Id.Building("MainBuilding", 2), templates);
        Assert.Contains(Id.Building("RadioTower"), templates);
    }

    [Theory]
    [InlineData(25)]
    [InlineData(57)]
    public void ALateVillageHasRoomForWhatItsPlayerMayStillBuild(int day)
    {
        // HunterHouse is asked for twice, so Make has to cope with a second one. The sets compared
        // below count the pair once.
        string[] missing = ["ArmyCamp", "ResearchLab", "CloneLaboratory", "HunterHouse", "HunterHouse"];

        var (_, village) = PreparedAccount.Make([$"day {day}", .. missing.Select(family => $"building {family} 0")]);

        Assert.Superset(
            missing.Select(family => Id.Building(family)).ToHashSet(),
            village.building.buildings.Values.Select(building => building.templateId).ToHashSet()
        );
    }

    /// <summary>
    /// Only the start of the message is compared, so the number of days may grow. The reason for
    /// "gold much" comes from the JSON reader, which shows that values are read as JSON.
    /// </summary>
    [Theory]
    [InlineData("day 400", "There are the days 1 to")]
    [InlineData("weapon catapult_1", "json/weapons/catapult_1 is no")]
    [InlineData("player.currency.silver 5", "There is no 'silver', only gold, gem.")]
    [InlineData("survivor Mara", "The player has him already.")]
    [InlineData("gold much", "'m' is an invalid start")]
    [InlineData("gold", "It needs a value.")]
    public void AWrongLineIsNamedWithItsReason(string wish, string reason) =>
        Assert.StartsWith(
            $"save {wish}: {reason}",
            Assert.Throws<FormatException>(() => PreparedAccount.Make([wish])).Message
        );
}
