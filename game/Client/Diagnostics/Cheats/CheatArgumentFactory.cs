/*
 * Turns the server's description of a cheat argument into an object that draws an editor and
 * yields the value to send. Parse splits the description at its underscores and chooses by the
 * second part: first the kinds it handles itself, then those picked from core entities, then those
 * picked from meta entities. Lists of entities are passed on as functions, so they are read from
 * the shared contexts when the argument asks for them and not while parsing. A null result is
 * dropped by CheatCollection.Parse, and the cheat then appears without that argument.
 */
using System.Globalization;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Makes an argument from what the server says of it: its name and its kind, such as "day_Day", and for templates also
/// their folder, such as "id_TemplateId_nights".
/// </summary>
public static class CheatArgumentFactory
{
    /// <summary>
    /// The text for an empty list when a call to Choose gives none of its own.
    /// </summary>
    const string NothingFound = "Can't find any arguments";

    /// <summary>
    /// The second number of Range is a count, so this makes nine ids, from Tier0 to Tier8.
    /// </summary>
    static readonly string[] spenderBrackets =
    [
        .. Enumerable.Range(0, 9).Select(tier => $"json/shop/Setup_CurrencyShop_Tier{tier}"),
    ];

    /// <summary>
    /// Looked up at each use, so a list drawn later reads the contexts that are shared at that
    /// time.
    /// </summary>
    static CoreContext Core => DioramaContexts.SharedInstance.Contexts.core;
    static MetaContext Meta => DioramaContexts.SharedInstance.Contexts.meta;

    /// <summary>Returns null for a kind of argument that isn't known here.</summary>
    public static ICheatArgument? Parse(string arg, string[] balanceValueIds)
    {
        // "id_TemplateId_nights" becomes "id", "TemplateId" and "nights", and the second part
        // chooses the kind. "day" has one part and gives null. The kind "TemplateId" needs a third
        // part: without it the index throws, and CheatCollection.Parse logs the error and leaves
        // out the whole cheat.
        var parts = arg.Split('_');
        return parts.Length < 2
            ? null
            : parts[1] switch
            {
                "VillageId" => new TextArgument(Core.HasVillage ? Core.Village.VillageId.value : ""),
                "String" => new TextArgument("", hasLines: true),
                "Number" => new NumberArgument(0),
                "Day" => new NumberArgument(5, 30, 60, 90),
                "PlayerLevel" => new PlayerLevelArgument(),
                "Bool" => new BoolArgument(parts[0]),
                "ClanProjectCostType" => new EnumStringArgument<ClanProjectCostTypes>(),
                "TemplateId" => Templates(parts[2], balanceValueIds),
                "Promotions" => Templates("Promotions", balanceValueIds),
                "Bracket" => new ChoiceArgument<string>(
                    () => spenderBrackets,
                    id => id,
                    id => id,
                    "Can't find template id"
                ),
                "League" or "RatingBracket" => new SilentArgument(() => TemplateId.Empty),
                "SelectedBuildingId" => new SilentArgument(FindSelectedBuilding),
                "AllMetaWeaponTemplateIds" => new SilentArgument(() =>
                    Meta.GetEntities(MetaMatcher.WeaponShopItem).Select(weapon => weapon.WeaponShopItem.TemplateId)
                ),
                "Subscription" => new ChoiceArgument<IAPEntity>(
                    () =>
                        DioramaContexts
                            .SharedInstance.IAP.GetGroup(
                                IAPMatcher.AllOf(IAPMatcher.Subscription, IAPMatcher.IAPProduct)
                            )
                            .GetEntities(),
                    product => product.IAPProduct.ProductId,
                    product => product.IAPProduct.ProductId,
                    "Can't find iap subscription product"
                ),
                var kind => AmongCore(kind) ?? AmongMeta(kind),
            };
    }

    /// <summary>
    /// Offers the ids that begin with the folder's path, whatever their case, so "nights" also
    /// finds "json/Nights/...".
    /// </summary>
    static ChoiceArgument<string> Templates(string folder, string[] ids)
    {
        // Filtered once and kept as an array, because the labels show each id's position in it.
        // The third match is labelled "#2: " and its id, while the value that is sent is the id
        // alone.
        var options = ids.Where(id => id.StartsWith($"json/{folder}", StringComparison.OrdinalIgnoreCase)).ToArray();
        return new(
            () => options,
            id => $"#{Array.IndexOf(options, id)}: {id}",
            id => id,
            $"Can't find TemplateIds for path: json/{folder}"
        );
    }

    /// <summary>
    /// Null means that the kind isn't one of these, and Parse then goes on to AmongMeta. Survivors
    /// and missions are sent as the bare value of their id, a promotion as its template id.
    /// </summary>
    static ICheatArgument? AmongCore(string kind) =>
        kind switch
        {
            "ActiveSurvivorId" => Choose(
                CoreMatcher.Survivor,
                NameOf,
                survivor => survivor.Survivor.SurvivorId.value,
                "Can't find any survivor",
                value: 0
            ),
            "ActiveMissionId" => Choose(
                CoreMatcher.AllOf(CoreMatcher.Mission, CoreMatcher.ActiveMission),
                mission => $"#{mission.Mission.MissionId} {mission.Mission.MissionTemplateId.value}",
                mission => mission.Mission.MissionId.value,
                "Can't find active mission Ids",
                value: 0
            ),
            "ActivePromotionTemplateId" => Choose(
                CoreMatcher.ActivePromotion,
                promotion => promotion.ActivePromotion.PromotionTemplateId.value,
                promotion => promotion.ActivePromotion.PromotionTemplateId
            ),
            _ => null,
        };

    /// <summary>
    /// The last place where a kind is looked for, so null from here is also the result of Parse.
    /// The three kinds of clan project don't overlap: a started one that isn't finished is found
    /// under "Started" alone, one with no flag set under "Votable", and a finished one under none
    /// of them.
    /// </summary>
    static ICheatArgument? AmongMeta(string kind) =>
        kind switch
        {
            "WeaponId" => Choose(
                MetaMatcher.AllOf(MetaMatcher.Weapon, MetaMatcher.WeaponTemplate),
                weapon => weapon.WeaponTemplate.Value.value,
                weapon => weapon.Weapon.Value.value,
                "Can't find meta weapon Ids",
                value: 0
            ),
            "MetaSurvivorTemplateId" => ChooseTemplate(MetaMatcher.SurvivorTemplate, SurvivorOf),
            "UnlockedSurvivorTemplateIdArgument" => ChooseTemplate(Unlocked, SurvivorOf),
            "LevelUpSurvivorTemplateIdArgument" => ChooseTemplate(
                MetaMatcher
                    .AllOf(MetaMatcher.SurvivorTemplate, MetaMatcher.SurvivorUnlocked)
                    .NoneOf(MetaMatcher.MaxLevel),
                SurvivorOf
            ),
            "MetaWeaponTemplateId" => ChooseTemplate(MetaMatcher.WeaponShopItem, weapon =>
                weapon.WeaponShopItem.TemplateId
            ),
            "QuestSlotTemplateId" => ChooseTemplate(MetaMatcher.QuestSlotTemplateId, slot =>
                slot.QuestSlotTemplateId.Value
            ),
            "ClanId" => Choose(
                MetaMatcher.ClanId,
                clan => clan.HasPublicClanInfo ? clan.PublicClanInfo.name : clan.ClanId.Value.value,
                clan => clan.ClanId.Value
            ),
            "AvailableClanProjectTemplateId" => ChooseProject(project =>
                project is { IsAvailable: true, HasStarted: false, IsFinished: false }
            ),
            "StartedClanProjectTemplateId" => ChooseProject(project =>
                project is { HasStarted: true, IsFinished: false }
            ),
            "VotableClanProjectTemplateId" => ChooseProject(project =>
                project is { IsAvailable: false, HasStarted: false, IsFinished: false }
            ),
            _ => null,
        };

    /// <summary>
    /// SurvivorTemplate has to be part of this, because SurvivorOf reads it from each match.
    /// </summary>
    static IMatcher<MetaEntity> Unlocked =>
        MetaMatcher.AllOf(MetaMatcher.SurvivorTemplate, MetaMatcher.SurvivorUnlocked);

    /// <summary>
    /// The group is read inside the function, so entities that appear after parsing can still be
    /// chosen. What label and valueOf read must be ensured by the matcher, or be checked by them as
    /// NameOf does.
    /// </summary>
    static ChoiceArgument<CoreEntity> Choose(
        IMatcher<CoreEntity> members,
        Func<CoreEntity, string> label,
        Func<CoreEntity, object> valueOf,
        string emptyText = NothingFound,
        object? value = null
    ) => new(() => Core.GetGroup(members).GetEntities(), label, valueOf, emptyText, value);

    /// <summary>
    /// The same for meta entities. The entity type of the matcher decides which of the two
    /// overloads a call gets.
    /// </summary>
    static ChoiceArgument<MetaEntity> Choose(
        IMatcher<MetaEntity> members,
        Func<MetaEntity, string> label,
        Func<MetaEntity, object> valueOf,
        string emptyText = NothingFound,
        object? value = null
    ) => new(() => Meta.GetGroup(members).GetEntities(), label, valueOf, emptyText, value);

    /// <summary>
    /// The label is the text of the template id, but the value is the id object itself.
    /// </summary>
    static ChoiceArgument<MetaEntity> ChooseTemplate(
        IMatcher<MetaEntity> members,
        Func<MetaEntity, TemplateId> templateOf
    ) => Choose(members, entity => templateOf(entity).value, entity => templateOf(entity));

    /// <summary>
    /// Calls the constructor instead of Choose because a matcher tests which components are there,
    /// not what they contain. The flags of a project are therefore filtered afterwards.
    /// </summary>
    static ChoiceArgument<MetaEntity> ChooseProject(Predicate<ClanProjectComponent> isMeant)
    {
        // The first two components are read below for the filter, the label and the value. The
        // third narrows the list to projects that have a slot.
        var projects = MetaMatcher.AllOf(
            MetaMatcher.ClanProject,
            MetaMatcher.ClanProjectTemplateId,
            MetaMatcher.AssignedClanProjectSlot
        );
        // The filter runs again each time the list is asked for, so a project that was started
        // meanwhile moves from one kind's list to the other's.
        return new(
            () => [.. Meta.GetGroup(projects).GetEntities().Where(project => isMeant(project.ClanProject))],
            project => project.ClanProjectTemplateId.Value.value,
            project => project.ClanProjectTemplateId.Value,
            NothingFound
        );
    }

    /// <summary>
    /// Fits only matchers that demand SurvivorTemplate.
    /// </summary>
    static TemplateId SurvivorOf(MetaEntity survivor) => survivor.SurvivorTemplate.TemplateId;

    /// <summary>
    /// An active survivor is shown by the template of its account's entity. If it isn't active, or
    /// no such entity with a template is found, the number of the survivor's id is shown instead.
    /// </summary>
    static string NameOf(CoreEntity survivor) =>
        survivor.HasActiveSurvivor && Meta.AccountOf(survivor) is { HasSurvivorTemplate: true } account
            ? account.SurvivorTemplate.TemplateId.value
            : $"{survivor.Survivor.SurvivorId.value}";

    /// <summary>
    /// Takes the first building that is selected and has a template, and gives null if there is
    /// none. The invariant culture keeps the text of the id the same on every device.
    /// </summary>
    static string? FindSelectedBuilding() =>
        Core.GetGroup(CoreMatcher.AllOf(CoreMatcher.Selected, CoreMatcher.BuildingTemplate)).FirstOrDefault()
            is { } building
            ? building.BuildingTemplate.BuildingId.value.ToString(CultureInfo.InvariantCulture)
            : null;
}
