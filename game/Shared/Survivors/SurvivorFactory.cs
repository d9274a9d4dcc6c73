/*
 * Builds the entities that represent a survivor: the account's entry in the meta context, the
 * figure in the village and the one shown while dragging. The first two meet in
 * GetOrCreateTemplate, which finds an account by template id and creates it only if there is none.
 * The village figure refers to its account through ActiveSurvivor and gets full health, stats and
 * finally a place. Its availability for the night has to be known before Station runs, because
 * that decides whether the survivor stands in the spot or merely claims it.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public interface ISurvivorFactory
{
    CoreEntity CreateVillageSurvivor(
        CoreContext coreContext,
        MetaContext metaContext,
        StatContext statContext,
        SurvivorId survivorId,
        VillageSurvivorConfig villageSurvivor,
        ISurvivorStatEffectsServicesProvider statEffectsServicesProvider,
        ISurvivorService survivorService,
        IBalanceValuesProvider balanceValuesProvider,
        NightInfo? nightInfo,
        int slotIndex
    );

    CoreEntity CreateDragTemplate(
        CoreContext coreContext,
        Vector2 position,
        MouldProperty resource,
        SurvivorId survivorId,
        int dragId
    );

    /// <summary>Makes the entity that the account has for a survivor.</summary>
    MetaEntity CreatePlayerSurvivor(
        CoreContext coreContext,
        MetaContext metaContext,
        StatContext statContext,
        TemplateId templateId,
        PlayerSurvivorConfig playerSurvivorConfig,
        IPowerRatingService powerRatingService,
        IMetaPowerRatingStatService metaPowerRatingStatService,
        IExperienceService experienceService
    );
}

public sealed class SurvivorFactory : ISurvivorFactory
{
    public MetaEntity CreatePlayerSurvivor(
        CoreContext coreContext,
        MetaContext metaContext,
        StatContext statContext,
        TemplateId templateId,
        PlayerSurvivorConfig playerSurvivorConfig,
        IPowerRatingService powerRatingService,
        IMetaPowerRatingStatService metaPowerRatingStatService,
        IExperienceService experienceService
    )
    {
        var (balance, saved) = (metaContext.Balance, playerSurvivorConfig);
        // The account may already exist, for instance from CreateVillageSurvivor. That is why the
        // components below are replaced rather than added.
        var account = GetOrCreateTemplate(metaContext, templateId, saved.unlocked);
        account.ReplaceSelectedLayer(SelectedLayerType.Survivors);
        account.IsMercenary = balance.GetSurvivor(templateId).meta.isMercenary;
        account.ReplaceLevel(saved.level.level);
        experienceService.ReplaceExperience(account, saved.level.experience);
        // A zero end time means that there is no recovery. The component is then not written,
        // since other systems take its mere presence as a sign of recovering.
        if (saved.recoveryEndTime != GameTime.Zero)
            account.ReplaceRecoveryGameTimes(saved.knockoutGameTime, saved.recoveryEndTime);
        account.ReplacePlayerSurvivor(saved);

        if (saved.unlocked)
            account.ReplaceStats(saved.stats);
        // Guards against a second stat when the method runs again for the same account, and works
        // out the rating only if it is needed.
        if (!metaPowerRatingStatService.HasStat(statContext, account))
        {
            var rating = powerRatingService.GetSurvivorPowerRating(balance, templateId, saved);
            metaPowerRatingStatService.CreateStat(statContext, account, rating);
        }
        return account;
    }

    /// <summary>
    /// Sets the lock flags on a found account as well as on a new one, so passing false locks a
    /// survivor who was unlocked before.
    /// </summary>
    public static MetaEntity GetOrCreateTemplate(MetaContext metaContext, TemplateId survivorTemplateId, bool unlocked)
    {
        if (metaContext.TryGetEntityWithSurvivorTemplate(survivorTemplateId) is not { } account)
        {
            account = metaContext.CreateEntity();
            account.AddSurvivorTemplate(survivorTemplateId);
        }
        account.IsSurvivorUnlocked = unlocked;
        // The two flags are kept as opposites, so they must be changed together.
        account.IsSurvivorLocked = !unlocked;
        return account;
    }

    public CoreEntity CreateVillageSurvivor(
        CoreContext coreContext,
        MetaContext metaContext,
        StatContext statContext,
        SurvivorId survivorId,
        VillageSurvivorConfig villageSurvivor,
        ISurvivorStatEffectsServicesProvider statEffectsServicesProvider,
        ISurvivorService survivorService,
        IBalanceValuesProvider balanceValuesProvider,
        NightInfo? nightInfo,
        int slotIndex
    )
    {
        var template = balanceValuesProvider.GetSurvivor(villageSurvivor.templateId);
        // In a stranger's village the account must already exist under its stranger template.
        // Nothing is created or unlocked there, which keeps the player's own accounts out of it.
        var account = coreContext.IsStrangerVillage
            ? metaContext.GetEntityWithStrangerSurvivorTemplate(villageSurvivor.templateId)
            : GetOrCreateTemplate(metaContext, villageSurvivor.templateId, unlocked: true);
        // Being unlocked doesn't tell whether a mercenary is hired: one who has left stays unlocked, so that he can be
        // hired again.
        account.IsMercenaryHired |= account.IsMercenary && !coreContext.IsStrangerVillage;

        var survivor = coreContext.CreateEntity();
        survivor.AddSurvivor(survivorId);
        survivor.AddSlotIndex(slotIndex);
        survivor.IsStrangerSurvivor = coreContext.IsStrangerVillage;
        survivor.AddSelectedLayer(SelectedLayerType.Survivors);
        survivor.IsSelectable = true;
        survivor.IsSelectableAtDay = true;
        survivor.IsSelectableAtNight = true;
        // This id is how a level change on the account finds the village entity whose health it
        // must renew.
        survivor.AddActiveSurvivor(account.id);
        survivor.AddSurvivorSkill(template.session.survivorSkillId);
        survivor.AddSurvivorStatus(villageSurvivor.status);
        survivor.AddLocalTransform(Transform2D.Identity);
        // Only who has a height gets the one of the spot where he is posted later.
        survivor.AddHeight(0);
        // The range starts without any extent. The component exists from the beginning, but covers
        // no area until a real range is set.
        survivor.AddLocalAttackRange(Shape2D.Cone(Vector2.Zero, radius: 0, rotation: 0, angle: 0));
        survivor.AddAdrenalineMax(template.session.adrenalineMax);
        survivor.AddSurvivorState(SurvivorStates.Idle);
        // An account without a level counts as level 0.
        SetFullHealth(survivor, template, account.HasLevel ? account.Level.Value : 0);
        CreateStats(statContext, survivor, template.session, statEffectsServicesProvider);
        // The village entity must have been created before its survivors, or this line throws.
        survivor.AddDependency(coreContext.VillageEntity!.id);

        // Without night info, everyone is assigned. With it, only the listed survivors are: if the
        // list holds 2 and 5, survivor 3 stays out. A missing list assigns nobody.
        survivor.IsAssignedForNight = nightInfo is null || nightInfo.activeSurvivor?.Contains(survivorId) == true;
        // The service receives the survivor itself, so status and assignment are set beforehand.
        // Station reads the result.
        survivor.IsAvailableForNight = survivorService.IsAvailableForNight(metaContext, survivor);
        Station(coreContext, metaContext, survivor, account, villageSurvivor.stationedInSpotId);

        if (balanceValuesProvider.GetMisc().survivorVillageMovementEnabled)
        {
            survivor.AddViewPosition(Vector2.Zero);
            survivor.SetLook(template.view.resource);
        }
        survivor.IsCanHearNoise = template.session.canHearNoise;
        // A template without a shape gets the empty one, so the component is there in either case.
        survivor.AddHearNoiseShape(template.session.hearNoiseShape?.CreateShape2D() ?? Shape2D.Empty);
        return survivor;
    }

    /// <summary>
    /// The dragged figure has no Survivor component, so systems that match on it pass it by. It
    /// only remembers which survivor it stands for.
    /// </summary>
    public CoreEntity CreateDragTemplate(
        CoreContext coreContext,
        Vector2 position,
        MouldProperty resource,
        SurvivorId survivorId,
        int dragId
    )
    {
        var dragged = coreContext.CreateEntity();
        dragged.AddLocalTransform(Transform2D.CreateTranslation(position));
        dragged.SetLook(resource);
        dragged.AddDraggedSurvivor(dragId, survivorId);
        return dragged;
    }

    /// <summary>
    /// Sets maximum and current health to the same value, so a level-up also heals. A survivor at
    /// 40 of 100 whose new level gives 110 ends with 110 of 110.
    /// </summary>
    internal static void SetFullHealth(CoreEntity survivor, SurvivorBalanceValues template, int level)
    {
        var health = SurvivorRules.GetHealth(template, level);
        survivor.ReplaceMaxHealth(health);
        survivor.ReplaceHealth(health);
    }

    /// <summary>
    /// Each service creates its own stat from the template's base value. There is no test for an
    /// existing stat, so this is meant for a newly created survivor.
    /// </summary>
    static void CreateStats(
        StatContext stats,
        CoreEntity survivor,
        SurvivorBalanceValues.Session values,
        ISurvivorStatEffectsServicesProvider services
    )
    {
        services.SurvivorAccuracyStatService.CreateStat(stats, survivor, values.accuracyBonus);
        services.BuildSpeedStatService.CreateStat(stats, survivor, values.buildTimeReduction);
        services.SurvivorCritChanceStatService.CreateStat(stats, survivor, values.criticalHitChanceBonus);
        services.SurvivorCritDamageBonusStatService.CreateStat(stats, survivor, values.criticalHitDamageBonus);
        services.SurvivorDamageBonusStatService.CreateStat(stats, survivor, values.damageBonus);
        services.MissionSuccessBonusStatService.CreateStat(stats, survivor, values.missionSuccessBonus);
        services.MoveSpeedStatService.CreateStat(stats, survivor, values.positionSwitchTimeReduction);
        services.BuildResourceEfficiencyStatService.CreateStat(stats, survivor, values.resourceCostReduction);
        services.SurvivorWalkSpeedStatService.CreateStat(stats, survivor, values.walkSpeedBonus);
        services.AdrenalineActiveGainStatService.CreateStat(stats, survivor, values.adrenalineGain);
        services.AdrenalinePassiveGainStatService.CreateStat(stats, survivor, values.passiveAdrenalineGain);
        services.AdrenalineRecoveryRateStatService.CreateStat(stats, survivor, values.recoveryRate);
    }

    /// <summary>One who is away keeps the claim to the spot without standing in it.</summary>
    static void Station(
        CoreContext core,
        MetaContext meta,
        CoreEntity survivor,
        MetaEntity account,
        SurvivorSpotId spotId
    )
    {
        // A ruin has no spots. Its guard goes back in when it has been rebuilt.
        if (core.TryGetEntityWithBuildingTemplate(spotId.buildingId) is { IsRuin: true })
        {
            // Only the claim is recorded, replacing an earlier one. The survivor gets no place
            // while the building is a ruin.
            account.ReplaceAssignedToSurvivorSpot(spotId);
            return;
        }

        // His old claim has to go first. Otherwise it could count among the claimed spots below
        // and bar him from his own place, and adding the component later requires that it be
        // absent.
        if (account.HasAssignedToSurvivorSpot)
            account.RemoveAssignedToSurvivorSpot();
        // If the spot doesn't exist or someone else has claimed it, the survivor ends up with
        // neither claim nor place.
        if (core.TryGetEntityWithSurvivorSpot(spotId) is not { } spot || core.ClaimedSpotIds(meta).Contains(spotId))
            return;

        // A guard who came here during the fight leaves when the night ends.
        account.AddAssignedToSurvivorSpot(spotId);
        // The claim above holds even if this fails. A survivor who isn't available, or whose spot
        // is occupied, keeps it without being stationed.
        if (survivor.IsAvailableForNight && core.OccupantOf(spot) is null)
        {
            survivor.AddStationedInSurvivorSpot(spot.id);
            survivor.AddChildOf(spot.id);
        }
    }
}
