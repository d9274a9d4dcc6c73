/*
 * Grants and sets the experience of account entities. Both grants multiply the value by a product
 * over the experience boosts of the current player, each with its own factor from ExperienceRules,
 * and write the new total back to the account. Nothing here raises a level.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public interface IExperienceService
{
    void GrantPlayerExperience(
        CoreContext coreContext,
        IBalanceValuesProvider balanceValuesProvider,
        MetaEntity entity,
        float value
    );

    float CalculateExperienceWithBoosts(
        CoreContext coreContext,
        IBalanceValuesProvider balanceValuesProvider,
        float value
    );

    void ReplaceExperience(MetaEntity entity, float value);

    /// <summary>Adds experience, but stops at what the next level needs.</summary>
    void GrantSurvivorExperienceCapped(
        MetaContext metaContext,
        CoreContext coreContext,
        IBalanceValuesProvider balanceValuesProvider,
        CoreEntity entity,
        float value
    );
}

public sealed class ExperienceService : IExperienceService
{
    public void GrantPlayerExperience(
        CoreContext coreContext,
        IBalanceValuesProvider balanceValuesProvider,
        MetaEntity entity,
        float value
    )
    {
        // At the maximum level the whole grant is dropped. Below it the total isn't capped here,
        // unlike in the survivor's grant.
        if (!entity.IsMaxLevel)
            entity.ReplaceExperience(
                Of(entity) + CalculateExperienceWithBoosts(coreContext, balanceValuesProvider, value)
            );
    }

    public float CalculateExperienceWithBoosts(
        CoreContext coreContext,
        IBalanceValuesProvider balanceValuesProvider,
        float value
    ) => GetExperienceBoostMultiplier(coreContext, balanceValuesProvider) * value;

    public float GetExperienceBoostMultiplier(CoreContext coreContext, IBalanceValuesProvider balanceValuesProvider) =>
        MultiplyBoosts(coreContext, balanceValuesProvider, ExperienceRules.GetPlayerFactor);

    public void ReplaceExperience(MetaEntity entity, float value) => entity.ReplaceExperience(value);

    public void GrantSurvivorExperienceCapped(
        MetaContext metaContext,
        CoreContext coreContext,
        IBalanceValuesProvider balanceValuesProvider,
        CoreEntity entity,
        float value
    )
    {
        // The experience belongs to the account, not to the core entity. Without an account, at
        // the maximum level or without a MaxExperience, the gain is lost.
        if (metaContext.AccountOf(entity) is not { IsMaxLevel: false, HasMaxExperience: true } account)
            return;

        var gain = MultiplyBoosts(coreContext, balanceValuesProvider, ExperienceRules.GetSurvivorFactor) * value;
        var experience = ExperienceRules.AddCapped(Of(account), gain, account.MaxExperience.Value);
        // Avoids a write when the cap leaves the number as it was.
        if (experience != Of(account))
            account.ReplaceExperience(experience);
    }

    /// <summary>
    /// A missing component counts as 0, so the first grant needs no special case.
    /// </summary>
    static float Of(MetaEntity entity) => entity.HasExperience ? entity.Experience.Value : 0;

    static float MultiplyBoosts(
        CoreContext core,
        IBalanceValuesProvider balance,
        Func<ExperienceBoostBalanceValues, float> getFactor
    )
    {
        // Starts at 1, so that without a player id or boosts the value stays as it is. The factors
        // multiply: 2 and 1.5 turn a value of 100 into 300.
        var product = 1f;
        if (!core.HasPlayerId)
            return product;

        foreach (var boost in core.GetEntitiesWithExperienceBoost(core.PlayerId.Value))
            product *= getFactor(balance.GetExperienceBoost(boost.ExperienceBoost.PlayerExperienceBoostTemplateId));
        return product;
    }
}
