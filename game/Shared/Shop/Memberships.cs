namespace Wrenfield.Dunmarrow.DMShared;

public static class Memberships
{
    /// <summary>The benefits of a membership; none for one that the balance data no longer have.</summary>
    public static IEnumerable<TemplateId> BenefitsOf(
        this IBalanceValuesProvider balance,
        TemplateId membership,
        MembershipValueType type
    ) =>
        (balance.TryGetDocument<MembershipBalanceData>(membership)?.balanceValues.meta.memberships ?? [])
            .Where(benefit => benefit.type == type)
            .Select(benefit => benefit.templateId);

    public static IEnumerable<CoreEntity> PlayersBoosts(CoreContext core, TemplateId boostId) =>
        core.GetEntitiesWithExperienceBoost(core.PlayerId.Value)
            .Where(boost => boost.ExperienceBoost.PlayerExperienceBoostTemplateId == boostId);
}
