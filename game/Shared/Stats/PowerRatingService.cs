/*
 * Adds up the ratings of survivors, weapons and buildings into the figures by which a village is
 * measured. In the player's own village it reads ratings already stored on entities, so the sums
 * are as fresh as the systems that write them; in a stranger's village it calculates fighters and
 * weapons from the stranger's setup and the balance values. SumFighters joins survivors and
 * weapons, and the village totals add buildings to it, in full or scaled for the night. The
 * service keeps no state besides its matchers, so each call sums anew. The static methods answer
 * the same questions for a single entity.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>How strong a village is.</summary>
public interface IPowerRatingService
{
    int GetSurvivorPowerRating(
        IBalanceValuesProvider balanceValuesProvider,
        TemplateId survivorTemplateId,
        PlayerSurvivorConfig playerSurvivorConfig
    );

    int GetSurvivorPowerRating(
        IBalanceValuesProvider balanceValuesProvider,
        TemplateId survivorTemplateId,
        int survivorLevel
    );

    int GetSurvivorAvailableForNightTotalPowerRating(
        CoreContext coreContext,
        MetaContext metaContext,
        IBalanceValuesProvider balanceValuesProvider
    );

    int GetTotalPowerRatingForAllSurvivors(MetaContext metaContext);
    int GetTotalBuildingsPowerRating(CoreContext coreContext);
    int GetNotDestroyedBuildingsTotalPowerRating(CoreContext coreContext);

    int GetNotDestroyedBuildingsTotalPowerRatingForExpectedSurvivorCount(
        CoreContext coreContext,
        IBalanceValuesProvider balanceValuesProvider
    );

    int GetEquippedWeaponsTotalPowerRating(
        CoreContext coreContext,
        MetaContext metaContext,
        IBalanceValuesProvider balanceValuesProvider
    );

    int CalculateVillageTotalPowerRating(
        CoreContext coreContext,
        MetaContext metaContext,
        CoreEntityId villageEntityId,
        IBalanceValuesProvider balanceValuesProvider
    );

    /// <summary>
    /// How the rating compares with what a night expects: 0 at the minimum, 0.5 as expected, 1 at the maximum.
    /// </summary>
    float CalculatePowerRatingScale(PowerRatingRequirementConfig config, float powerRating);

    NightPowerRatingUnitModifier GetNightPowerRatingUnitModifier(
        IBalanceValuesProvider balanceValuesProvider,
        float powerRatingScale
    );

    int GetVillagePotentialPowerRating(CoreContext coreContext, MetaContext metaContext);
    int GetAllSurvivorTotalPowerRating(CoreContext coreContext, MetaContext metaContext);

    int GetNightPlayerPowerRating(
        CoreContext coreContext,
        MetaContext metaContext,
        IBalanceValuesProvider balanceValuesProvider
    );

    PowerRatingRequirementConfig GetPowerRatingRequirement(
        TemplateId nightTemplateId,
        int difficultyIndex,
        IBalanceValuesProvider balanceValuesProvider
    );
}

/// <summary>Each sum is taken in floats and cut to a whole number once.</summary>
public sealed class PowerRatingService : IPowerRatingService
{
    /// <summary>
    /// Membership rests on these two components alone; a recovery that is still running is tested
    /// in IsSurvivorAvailableForNight, not here.
    /// </summary>
    static readonly IMatcher<CoreEntity> Fighters = CoreMatcher.AllOf(
        CoreMatcher.ActiveSurvivor,
        CoreMatcher.AvailableForNight
    );
    /// <summary>
    /// A building under construction still counts if it carries a rating.
    /// </summary>
    static readonly IMatcher<CoreEntity> StandingBuildings = CoreMatcher
        .AllOf(CoreMatcher.Building, CoreMatcher.CorePowerRating)
        .NoneOf(CoreMatcher.Ruin);
    /// <summary>
    /// The counterpart of StandingBuildings: ruins count here, and buildings under construction
    /// don't.
    /// </summary>
    static readonly IMatcher<CoreEntity> FinishedBuildings = CoreMatcher
        .AllOf(CoreMatcher.Building, CoreMatcher.CorePowerRating)
        .NoneOf(CoreMatcher.Construction);
    /// <summary>
    /// Asking for TotalPowerRating lets the sum read its value without a test; an unlocked survivor
    /// without a total is left out.
    /// </summary>
    static readonly IMatcher<MetaEntity> OwnedSurvivors = MetaMatcher.AllOf(
        MetaMatcher.SurvivorTemplate,
        MetaMatcher.TotalPowerRating,
        MetaMatcher.SurvivorUnlocked
    );

    public int GetSurvivorPowerRating(
        IBalanceValuesProvider balanceValuesProvider,
        TemplateId survivorTemplateId,
        PlayerSurvivorConfig playerSurvivorConfig
    ) => PowerRatingRules.OfSurvivor(balanceValuesProvider, survivorTemplateId, playerSurvivorConfig.level.level);

    public int GetSurvivorPowerRating(
        IBalanceValuesProvider balanceValuesProvider,
        TemplateId survivorTemplateId,
        int survivorLevel
    ) => PowerRatingRules.OfSurvivor(balanceValuesProvider, survivorTemplateId, survivorLevel);

    public int GetSurvivorAvailableForNightTotalPowerRating(
        CoreContext coreContext,
        MetaContext metaContext,
        IBalanceValuesProvider balanceValuesProvider
    )
    {
        var sum = 0f;
        if (coreContext.IsStrangerVillage)
        {
            // Strangers are rated from template and level in their setup, and all of them count,
            // with no test of availability.
            foreach (var stranger in GetStrangers(coreContext, metaContext))
                sum += PowerRatingRules.OfSurvivor(
                    balanceValuesProvider,
                    stranger.survivorTemplateId,
                    stranger.level.level
                );
        }
        else
        {
            // Own fighters use the rating stored on their account, so the balance values play no
            // part in this branch.
            foreach (var survivor in coreContext.GetGroup(Fighters))
                sum += GetActiveSurvivorPowerRating(metaContext, survivor);
        }
        return (int)sum;
    }

    public int GetEquippedWeaponsTotalPowerRating(
        CoreContext coreContext,
        MetaContext metaContext,
        IBalanceValuesProvider balanceValuesProvider
    )
    {
        var sum = 0f;
        if (coreContext.IsStrangerVillage)
        {
            foreach (var stranger in GetStrangers(coreContext, metaContext))
            {
                // No weapon and an empty template id both mean empty hands, and must be skipped
                // before the balance lookup below.
                if (stranger.equippedWeapon is not { } weapon || weapon.templateId == TemplateId.Empty)
                    continue;

                var template = balanceValuesProvider.GetWeapon(weapon.templateId);
                // The setup gives only the upgrade level, while the rating needs the total level,
                // which depends on the template as well.
                sum += PowerRatingRules.OfWeapon(template, WeaponRules.GetTotalLevel(template, weapon.upgradeLevel));
            }
        }
        else
        {
            foreach (var survivor in coreContext.GetGroup(Fighters))
            {
                // The pattern also covers a survivor without a weapon. SurvivorWeapon must be
                // present, since its WeaponId leads to the meta entity that holds the rating.
                if (coreContext.WeaponOf(survivor) is { HasSurvivorWeapon: true } weapon)
                    sum += GetEquippedWeaponPowerRating(metaContext, weapon);
            }
        }
        return (int)sum;
    }

    /// <summary>
    /// Goes over accounts, so unlocked survivors count whether or not they are active in the
    /// village. Their totals already contain the equipped weapon; adding
    /// GetEquippedWeaponsTotalPowerRating on top would count weapons twice.
    /// </summary>
    public int GetTotalPowerRatingForAllSurvivors(MetaContext metaContext)
    {
        var sum = 0f;
        foreach (var account in metaContext.GetGroup(OwnedSurvivors))
            sum += account.TotalPowerRating.Value;
        return (int)sum;
    }

    /// <summary>
    /// Goes over the survivors active in the village, available for the night or not. One without
    /// an account, or whose account has no total yet, adds nothing.
    /// </summary>
    public int GetAllSurvivorTotalPowerRating(CoreContext coreContext, MetaContext metaContext)
    {
        var sum = 0f;
        foreach (var survivor in coreContext.GetGroup(CoreMatcher.ActiveSurvivor))
        {
            if (metaContext.AccountOf(survivor) is { HasTotalPowerRating: true } account)
                sum += account.TotalPowerRating.Value;
        }
        return (int)sum;
    }

    public int GetTotalBuildingsPowerRating(CoreContext coreContext) => Sum(coreContext, FinishedBuildings);

    public int GetNotDestroyedBuildingsTotalPowerRating(CoreContext coreContext) => Sum(coreContext, StandingBuildings);

    public int GetNotDestroyedBuildingsTotalPowerRatingForExpectedSurvivorCount(
        CoreContext coreContext,
        IBalanceValuesProvider balanceValuesProvider
    )
    {
        // The village must have a date here, since its day picks the night. The lookup may find
        // none, and GetBuildingFactor is then given null.
        var night = balanceValuesProvider.TryGetNightByDayNumber(coreContext.Date.Day);
        // The factor depends on how many fighters there are now, so the same buildings can be
        // worth more or less as survivors become available or drop out.
        var factor = PowerRatingRules.GetBuildingFactor(
            coreContext.GetGroup(Fighters).count,
            night,
            balanceValuesProvider.GetPowerRating()
        );
        // The factor meets a sum that is already whole: buildings of 300 at a factor of 0.5 count
        // as 150.
        return Maths.MultiplyInt(GetNotDestroyedBuildingsTotalPowerRating(coreContext), factor);
    }

    /// <summary>
    /// Counts standing buildings in full, whatever the number of fighters;
    /// GetNightPlayerPowerRating is the variant that scales them.
    /// </summary>
    public int CalculateVillageTotalPowerRating(
        CoreContext coreContext,
        MetaContext metaContext,
        CoreEntityId villageEntityId,
        IBalanceValuesProvider balanceValuesProvider
    ) =>
        SumFighters(coreContext, metaContext, balanceValuesProvider)
        + GetNotDestroyedBuildingsTotalPowerRating(coreContext);

    /// <summary>
    /// Differs from CalculateVillageTotalPowerRating only in the buildings, which are weighed by
    /// the factor for the coming night.
    /// </summary>
    public int GetNightPlayerPowerRating(
        CoreContext coreContext,
        MetaContext metaContext,
        IBalanceValuesProvider balanceValuesProvider
    ) =>
        SumFighters(coreContext, metaContext, balanceValuesProvider)
        + GetNotDestroyedBuildingsTotalPowerRatingForExpectedSurvivorCount(coreContext, balanceValuesProvider);

    /// <summary>
    /// Counts active survivors even if they can't fight tonight. There is no separate term for
    /// weapons because the survivors' totals include them.
    /// </summary>
    public int GetVillagePotentialPowerRating(CoreContext coreContext, MetaContext metaContext) =>
        GetAllSurvivorTotalPowerRating(coreContext, metaContext)
        + GetNotDestroyedBuildingsTotalPowerRating(coreContext);

    public float CalculatePowerRatingScale(PowerRatingRequirementConfig config, float powerRating) =>
        PowerRatingRules.GetScale(config, powerRating);

    /// <summary>
    /// The scale is what CalculatePowerRatingScale returns, so callers work that out first.
    /// </summary>
    public NightPowerRatingUnitModifier GetNightPowerRatingUnitModifier(
        IBalanceValuesProvider balanceValuesProvider,
        float powerRatingScale
    ) => balanceValuesProvider.GetMisc().nightPowerRatingModifiers.GetForPowerRatingScale(powerRatingScale);

    public PowerRatingRequirementConfig GetPowerRatingRequirement(
        TemplateId nightTemplateId,
        int difficultyIndex,
        IBalanceValuesProvider balanceValuesProvider
    ) => PowerRatingRules.GetRequirement(balanceValuesProvider.GetNight(nightTemplateId), difficultyIndex);

    /// <summary>
    /// The survivor's own rating without the weapon, or 0 if no rated account belongs to it.
    /// </summary>
    public static float GetActiveSurvivorPowerRating(MetaContext metaContext, CoreEntity survivor) =>
        RatingOf(metaContext.AccountOf(survivor));

    /// <summary>
    /// Reads WeaponId at once, so the entity must have SurvivorWeapon; IsEquippedWeapon tests that.
    /// </summary>
    public static float GetEquippedWeaponPowerRating(MetaContext metaContext, CoreEntity weapon) =>
        RatingOf(metaContext.TryGetEntityWithWeapon(weapon.SurvivorWeapon.WeaponId));

    /// <summary>
    /// The test for one entity that matches StandingBuildings, except that it doesn't ask for a
    /// rating. Null gives false.
    /// </summary>
    public static bool IsAvailableBuilding(CoreEntity building) => building is { IsBuilding: true, IsRuin: false };

    /// <summary>Whether it is a weapon that somebody holds and that has a rating.</summary>
    public static bool IsEquippedWeapon(MetaContext metaContext, CoreEntity weapon) =>
        weapon.HasSurvivorWeapon
        && metaContext.TryGetEntityWithWeapon(weapon.SurvivorWeapon.WeaponId)
            is { HasEquippedBy: true, HasMetaPowerRating: true };

    /// <summary>
    /// Adds the demand that the survivor is active; the availability test alone doesn't look at
    /// that.
    /// </summary>
    public static bool IsAvailableSurvivor(MetaContext metaContext, CoreContext coreContext, CoreEntity survivor) =>
        survivor.HasActiveSurvivor && IsSurvivorAvailableForNight(metaContext, coreContext, survivor);

    /// <summary>
    /// Whether a survivor counts for the coming night. Those who still recover count only where the village has no
    /// date.
    /// </summary>
    public static bool IsSurvivorAvailableForNight(
        MetaContext metaContext,
        CoreContext coreContext,
        CoreEntity survivor
    ) =>
        survivor.IsAvailableForNight
        && !(coreContext.HasDate && metaContext.AccountOf(survivor) is { HasRecoveryGameTimes: true });

    /// <summary>
    /// Null and unrated entities both give 0, so the results of lookups that may fail can be passed
    /// straight in. The totals of PowerRatingFeature rely on this for survivors without a weapon.
    /// </summary>
    internal static float RatingOf(MetaEntity? entity) =>
        entity is { HasMetaPowerRating: true } ? entity.MetaPowerRating.Value : 0;

    /// <summary>
    /// Both parts are cut before they are added, so fractions don't carry over between them:
    /// survivors of 10.6 and weapons of 10.6 give 20, not 21.
    /// </summary>
    int SumFighters(CoreContext core, MetaContext meta, IBalanceValuesProvider balance) =>
        GetSurvivorAvailableForNightTotalPowerRating(core, meta, balance)
        + GetEquippedWeaponsTotalPowerRating(core, meta, balance);

    static int Sum(CoreContext core, IMatcher<CoreEntity> buildings)
    {
        var sum = 0f;
        foreach (var building in core.GetGroup(buildings))
            sum += building.CorePowerRating.Value;
        return (int)sum;
    }

    /// <summary>
    /// A village that isn't found, has no setup or has a null list gives an empty array, so the
    /// sums over strangers come to 0 and callers need no null test.
    /// </summary>
    static StrangerSurvivorConfig[] GetStrangers(CoreContext core, MetaContext meta) =>
        meta.TryGetEntityWithVillageId(core.Village.VillageId) is { HasStrangerSurvivorSetup: true } village
            ? village.StrangerSurvivorSetup.Value ?? []
            : [];
}
