/*
 * Sends commands whose ids point at nothing and expects a logged refusal and an untouched wallet.
 * The cases are found by reflection: a command type with a public field of a known id type is
 * tested unless it is exempted. Each case builds a fresh village, fills the command's id fields
 * from the table of missing ids and sends it.
 */
using System.Reflection;

namespace Wrenfield.Dunmarrow.DMShared.Tests;

public sealed class RefusalTests
{
    /// <summary>
    /// Has to stay beyond any id that the small village hands out, or a command would find a real
    /// target.
    /// </summary>
    const int Nowhere = 999_999;

    /// <summary>
    /// Keep one entry per id type: the lookup uses Single, which throws when a field's type matches
    /// two entries. A new id type must be added here before commands that use it are noticed at
    /// all.
    /// </summary>
    static readonly object[] MissingIds =
    [
        new CoreEntityId(Nowhere),
        new MetaEntityId(Nowhere),
        new BuildingId(Nowhere),
        new SurvivorId(Nowhere),
        new SurvivorSpotId(0, new BuildingId(Nowhere)),
        new ConsumableSlotId(Nowhere),
        new WeaponId(Nowhere),
        new MissionId(Nowhere),
        new QuestId(Nowhere),
        new VillageId("nowhere"),
        new TemplateId("json/Nowhere"),
    ];

    /// <summary>No rule looks up what these name: they carry a request or a notice, or bring the thing along.</summary>
    static readonly Type[] NotLookedUp =
    [
        typeof(AddSurvivorCommandComponent),
        typeof(AssignNewSurvivorCommandComponent),
        typeof(CreateWeaponCommandComponent),
        typeof(EquipWeaponBackendCommandComponent),
        typeof(FinishInstantBuildingCommandComponent),
        typeof(FinishNightCommandComponent),
        typeof(NewSurvivorCommandComponent),
        typeof(NewSurvivorIdCommandComponent),
        typeof(ReactToVillageCommandComponent),
        typeof(ReloadVillageIdCommandComponent),
        typeof(RequestResourcesForBuildingCommandComponent),
        typeof(RequestResourcesForBuildingRepairCommandComponent),
        typeof(RequestResourcesForBuildingUpgradeCommandComponent),
        typeof(RequestVillageCommandComponent),
        typeof(RotateBuildingInPositionCommandComponent),
        typeof(RotateBuildingWithChangedPositionCommandComponent),
        typeof(SpeedUpMissionCommandComponent),
        typeof(SurvivorAISpotActionCommandComponent),
        typeof(SwapSurvivorToBeRemovedCommandComponent),
    ];

    /// <summary>The template ids of other commands name balance data.</summary>
    static readonly Type[] NamedByTemplate =
    [
        typeof(BuyMissionSlotCommandComponent),
        typeof(CancelUnitTrainingCommandComponent),
        typeof(LevelUpSurvivorCommandComponent),
        typeof(ReRollMissionForSlotCommandComponent),
        typeof(ReRollMissionSlotCommandComponent),
        typeof(RushRecoverSurvivorCommandComponent),
        typeof(SetSurvivorExperienceForUnlockedSurvivorCommandComponent),
        typeof(StartUnitTrainingCommandComponent),
        typeof(StartUnitUpgradeCommandComponent),
        typeof(UnlockEmojiCommandComponent),
    ];

    /// <summary>
    /// A command qualifies through an id field other than TemplateId. The exemptions are taken off
    /// first and the template commands added after, so a type in both lists would still run, and
    /// Union keeps it from running twice. A new command with nothing but a template id is not
    /// covered until it is listed in NamedByTemplate.
    /// </summary>
    public static TheoryData<string> Commands =>
        [
            .. new TestWorld()
                .Commands.contextInfo.componentTypes!.Where(type =>
                    IdFieldsOf(type).Any(id => id.FieldType != typeof(TemplateId))
                )
                .Except(NotLookedUp)
                .Union(NamedByTemplate)
                .Select(type => type.Name),
        ];

    [Theory]
    [MemberData(nameof(Commands))]
    public void ACommandThatNamesNothingLeavesALineAndCostsNothing(string name)
    {
        var village = new SmallVillage();
        var world = village.World;
        var types = world.Commands.contextInfo.componentTypes!;
        // The position in componentTypes doubles as the component index that AddComponent expects,
        // so the array must not be filtered or sorted before this search.
        var index = Array.FindIndex(types, type => type.Name == name);
        var component = (IComponent)Activator.CreateInstance(types[index])!;
        // Fields of other types keep their defaults; only the ids are made to miss.
        foreach (var field in IdFieldsOf(types[index]))
            field.SetValue(component, MissingIds.Single(field.FieldType.IsInstanceOfType));
        var wallet = village.Wallet;
        // Building the village may have logged lines of its own; clearing them ties a "Refused"
        // line to this command.
        world.Log.Lines.Clear();

        village.Send(command => command.AddComponent(index, component));

        Assert.Contains(world.Log.Lines, line => line.StartsWith("Refused", StringComparison.Ordinal));
        Assert.Equal(wallet, village.Wallet);
    }

    static IEnumerable<FieldInfo> IdFieldsOf(Type command) =>
        command.GetFields().Where(field => MissingIds.Any(field.FieldType.IsInstanceOfType));
}
