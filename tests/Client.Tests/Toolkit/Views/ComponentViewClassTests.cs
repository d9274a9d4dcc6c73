/*
 * Checks by reflection that the component view classes named in a table expose the listed fan-outs
 * in order, and that these follow their component. Expand turns a row's shorthand into pairs of
 * type and property name, to be compared with the properties of the class. The class is then set
 * up on a fresh entity, Sample builds a component for it, and Filled reads which fan-outs hold
 * something. The steps depend on each other: the component must be removed before Fill can add it
 * a second time, and the listener is cleared in between.
 */
using System.Reflection;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

/// <summary>Scene files bind to these fan-outs by name, so a change of a component must not move one unnoticed.</summary>
public sealed class ComponentViewClassTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for every row of the theory, so no row sees the
    /// entities or listeners of another through this stage.
    /// </summary>
    readonly ViewStage stage = new();

    // Each fan-out in its order. A "Kind:" holds until the next one; "Prefix{A,B}" stands for PrefixA and PrefixB.
    public static TheoryData<string, string> FanOuts =>
        new()
        {
            { "ClanApplication", "MetaEntityId: ClanId PlayerId Int: ExpirationTime" },
            {
                "ClanChatMessage",
                "MetaEntityId: ClanId String: SenderValue Content{Type,Message,TemplateId} ContentNotification{Type,Action} MetaEntityId: ContentNotificationPlayerId Int: ContentNotificationNewLevel MetaEntityId: ContentNotificationActingPlayerId String: ContentNotificationNewRole TemplateId: ContentNotificationClanProjectTemplateId Long: Timestamp"
            },
            { "ClanInvitation", "MetaEntityId: ClanId Sender Int: ExpirationTime MetaEntityId: Recipient" },
            { "CurrentDay", "Bool: IsCurrentDay" },
            { "DayOfStory", "MetaEntityId: StoryEntityId Int: Index" },
            { "DayPlayer", "MetaEntityId: PlayerEntityId Bool: Exists" },
            { "DayTemplateId", "TemplateId: Value" },
            { "DayUnlocked", "Bool: IsDayUnlocked" },
            {
                "MailInfo",
                "String: MailBodyType MetaEntityId: MailBody{ClanId,ApplicantPlayerId} String: MailBody{TemplateId,Content,Title,Subtitle} MetaEntityId: MailBodyRemovedPlayerId TemplateId: MailBodyEmojiTemplateId MetaEntityId: MailBodyActorPlayerId"
            },
            { "Milestone", "Bool: IsMilestone" },
            { "NewClanChatMessages", "Int: NewMessageCount PreviousNewestUtcSeconds CurrentNewestUtcSeconds" },
            { "PrivateClanInfo", "String: Motd Long: CreationDate LastUpdate Int: PendingInvitesCount Bool: Exists" },
            {
                "PublicClanInfo",
                "String: Name Int: MemberCount Float: Trophies Int: MaxMemberCount Bool: Active TemplateId: Banner{Pattern1,Pattern2,BackgroundColor,Pattern1Color,Pattern2Color,IconColor,Icon} Int: FinishedProjectCount MaxClanProjectCount Bool: Exists"
            },
            { "PublicClanMemberInfo", "MetaEntityId: ClanId String: Role Long: StartDate Bool: Exists" },
            { "PublicClanProfile", "String: Description Filters{Rule,Country} Float: FiltersMinTrophies" },
            {
                "PublicPlayerInfo",
                "Int: Level String: DisplayName TemplateId: PortraitTemplateId Float: Trophies Int: LongestStreak Bool: IsOnline Int: LastActiveUtcSeconds Bool: IsVip String: DisplayNameRichText Int: TrophiesDetails{BuildingsPowerRating,AllSurvivorsPowerRating,AllEquippedWeaponsPowerRating,ActivityBonus,PvpBonus} ClanProjectContributionDetailsContributed{Ammo,Food,Wood,Stone,Gold,Gems,WeaponParts} ClanProjectContributionDetails{KilledZombies,PlayedNights,ContributionScore} TotalAmountOfVillage{Likes,Reactions}"
            },
            {
                "QuestBalanceValues",
                "Bool: Value{Forced,Tutorial} String: ValueType TemplateId: ValueObjectiveId Int: ValueDay String: Value{BuildingClass,MissionType,ConsumableType} Int: Value{Level,Amount,RewardXp} String: Value{GuideStartString,GuideFinishString,ObjectiveUIString,TitleLocaId,DescriptionLocaId,ObjectiveLocaId,RewardType}"
            },
            { "QuestCollected", "Bool: IsQuestCollected" },
            { "QuestCompleted", "Bool: IsQuestCompleted" },
            { "QuestProgress", "Int: CurrentAmount GoalAmount" },
            {
                "QuestSlot",
                "Int: QuestIdValue Bool: Unlocked String: SlotRequirement{RequirementString,Requirement} Int: SlotRequirementPlayerLevel TemplateId: SlotRequirementBuildingTemplateId Int: SlotRequirementBuildingLevel String: SlotRequirementBuildingClass Int: SlotRequirement{StoryNight,Trophies} String: SlotRequirement{SubVillageMappingId,ClanProjectTemplateId} Int: SlotRequirementDay"
            },
            { "QuestTemplateId", "TemplateId: Value" },
            { "StarCount", "Int: Value" },
            {
                "FinishNightScreenInfos",
                "Int: StarCount NightDifficultyIndex Float: Trophies Income: NightRewardCosts"
            },
            { "Index", "Int: Value" },
            { "Reference", "MetaEntityId: Value" },
            { "Requested", "Bool: IsRequested" },
            { "TotalCount", "Int: Value" },
        };

    public void Dispose() => stage.Dispose();

    [Theory]
    [MemberData(nameof(FanOuts))]
    public void EachValueOfTheComponentHasAFanOutThatIsFilledAndCleared(string component, string fanOuts)
    {
        // The class is found by name alone, so a renamed class or namespace gives null here and
        // fails on the next line, not at compile time.
        var type = typeof(IView).Assembly.GetType($"{typeof(IView).Namespace}.{component}ComponentViewClass")!;
        // Type, name and order all count: swapping two properties in the class fails the row just
        // as a missing one does.
        Assert.Equal(Expand(fanOuts), type.GetProperties().Select(one => $"{one.PropertyType.Name} {one.Name}"));

        var view = Activator.CreateInstance(type)!;
        // The first type argument of the base class is the kind of id the view listens to, which
        // decides the context the entity must come from.
        var isMeta = type.BaseType!.GenericTypeArguments[0] == typeof(MetaEntityId);
        var (meta, ui) = (ViewContexts.Meta.CreateEntity(), ViewContexts.UI.CreateEntity());
        // The casts give both branches the common type of Entity and object; the id stays boxed,
        // as Invoke wants it.
        var (entity, id) = isMeta ? (meta, meta.id) : ((Entity)ui, (object)ui.id);
        // The same index selects the component's type and its slot on the entity, so it must come
        // from the context that made the entity.
        var index = Array.IndexOf(entity.contextInfo.componentNames, component);
        var handle = Singletons.ListenerHandlePool.TryGet();
        var setup = type.GetMethod("SetupListener")!;
        // Some classes take only the handle and others the id before it, so the arguments follow
        // the parameter count.
        setup.Invoke(view, setup.GetParameters().Length == 1 ? [handle] : [id, handle]);

        Fill();
        // Both sides walk the same properties, so one fan-out that was left at its default shows
        // up by name in the failure.
        Assert.Equal(type.GetProperties().Select(one => one.Name), Filled());

        entity.RemoveComponent(index);
        stage.Run();
        Assert.Empty(Filled());

        // With the listener cleared, adding the component again must not reach the view, which is
        // still empty from the removal.
        type.GetMethod("ClearListener")!.Invoke(view, [handle]);
        Fill();
        Assert.Empty(Filled());

        void Fill()
        {
            // AddComponent needs a free slot, which holds for both calls because the component is
            // removed between them.
            entity.AddComponent(index, (IComponent)Sample(entity.contextInfo.componentTypes![index])!);
            stage.Run();
        }

        // A string counts as filled even when empty, another value only if it differs from the
        // default of its type. An int of 1 counts, 0 does not, and null drops out because null ==
        // false is false.
        IEnumerable<string> Filled() =>
            from fanOut in type.GetProperties()
            let value = fanOut.PropertyType.GetProperty("Value")!.GetValue(fanOut.GetValue(view))
            where value is string || value?.Equals(Activator.CreateInstance(value.GetType())) == false
            select fanOut.Name;
    }

    /// <summary>
    /// "Int: Value{Level,Amount} Bool: Exists" gives "IntViews ValueLevel", "IntViews ValueAmount"
    /// and "BoolViews Exists".
    /// </summary>
    static IEnumerable<string> Expand(string fanOuts)
    {
        var kind = "";
        foreach (var word in fanOuts.Split(' '))
        {
            if (word.EndsWith(':'))
            {
                // The kind stays in force over the following words, so the table must open with
                // one.
                kind = word[..^1];
                continue;
            }
            // "Value{Level,Amount}" becomes the parts Value, Level and Amount; a plain word stays
            // a single part, and the empty default ending then yields it once, unchanged.
            var parts = word.TrimEnd('}').Split('{', ',');
            foreach (var ending in parts.Skip(1).DefaultIfEmpty(""))
                yield return $"{kind}Views {parts[0]}{ending}";
        }
    }

    /// <summary>A value of which no part is empty, but for its lists.</summary>
    static object? Sample(Type type)
    {
        if (type == typeof(string))
            return "text";
        // Enums are not primitive to reflection, so without this branch they would be taken for
        // records. The 1 need not be a named member.
        if (type.IsEnum)
            return Enum.ToObject(type, 1);
        // Turns 1 into the wanted type, for example true for a bool, so that the result differs
        // from the default.
        if (type.IsPrimitive)
            return Convert.ChangeType(1, type, null);
        // Nullable types are generic too, so they also stay null.
        if (type.IsArray || type.IsGenericType)
            return null;

        var record = Activator.CreateInstance(type);
        // Private fields are included so that values behind properties are set as well. The record
        // is held as an object, so for a struct the writes land in the one box that is returned. A
        // type must not contain itself, or the recursion would not end.
        foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
            field.SetValue(record, Sample(field.FieldType));
        return record;
    }
}
