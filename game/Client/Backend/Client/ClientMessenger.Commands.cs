/*
 * Maps game commands to backend messages. Each ListenTo method registers component types with On,
 * together with a function that builds the message from the component; a function that returns
 * null sends nothing through On. Simple commands are mapped inline, while Move, Rotate, Build and
 * Buy first read the entity concerned. Commands that name a building by its core entity go through
 * BuildingOf, because the messages carry a BuildingId.
 */
namespace Wrenfield.Dunmarrow.Diorama;

// Says which command becomes which request.
public partial class ClientMessenger
{
    /// <summary>
    /// Read anew for each command, so Move and Rotate follow the flag as it changes. The other
    /// building commands do not look at it.
    /// </summary>
    bool IgnoresBuildingChanges => services.UIContext.IsIgnoreBuildingChangedMessages;

    void ListenToBuildings()
    {
        On<MoveEntityCommandComponent>(Move);
        On<RotateBuildingInPositionCommandComponent>(Rotate);
        On<ConfirmBuildingPurchaseCommandComponent>(Build);
        On<ConfirmInstantBuildingPurchaseCommandComponent>(Buy);
        // The component brings its own template and position, so no entity is read here, unlike in
        // Buy, and the building is sent as not rotated.
        On<FinishPlaceInstantBuildingPurchaseComponent>(c => new BuyBuildingMessage(
            client,
            Utc,
            c.BuildTime,
            c.TemplateId,
            c.GridPosition,
            isRotated: false
        ));
        // The finish commands for construction, upgrade and gathering carry an entity id, so it is
        // translated here; the start commands already hold a BuildingId.
        On<FinishConstructionCommandComponent>(c => new FinishBuildingMessage(
            client,
            Utc,
            c.ConstructionFinishTime,
            BuildingOf(c.EntityId),
            c.IsRushBuilding
        ));
        On<ConfirmBuildingUpgradeCommandComponent>(c => new UpgradeBuildingMessage(
            client,
            Utc,
            c.UpgradeStartTime,
            c.BuildingId,
            c.AssignedSurvivorId
        ));
        On<ConfirmInstantBuildingUpgradeCommandComponent>(c => new UpgradeInstantBuildingMessage(
            client,
            Utc,
            c.UpgradeStartTime,
            c.BuildingId
        ));
        On<FinishBuildingUpgradeCommandComponent>(c => new FinishUpgradeMessage(
            client,
            Utc,
            c.UpgradeFinishTime,
            BuildingOf(c.EntityId),
            c.IsRushBuilding
        ));
        On<StartGatherResourceCommandComponent>(c => new StartGatherBuildingMessage(
            client,
            Utc,
            c.StartGatherGameTime,
            c.BuildingId,
            c.SurvivorId
        ));
        On<FinishGatherResourceCommandComponent>(c => new FinishGatherBuildingMessage(
            client,
            Utc,
            c.FinishGatherGameTime,
            BuildingOf(c.EntityId),
            c.IsRushBuilding
        ));
        On<AssignNewSurvivorCommandComponent>(c => new AssignNewSurvivorMessage(
            client,
            Utc,
            c.ContinueGameTime,
            c.BuildingId,
            c.SurvivorId,
            c.PausableActivityType
        ));
        On<DestroyRuinCommandComponent>(c => new DestroyRuinMessage(client, Utc, c.DestroyGameTime, c.BuildingId));
        On<ConfirmRealTimeHarvestCommandComponent>(c => new HarvestRealtimeBuildingMessage(
            client,
            Utc,
            c.GameTime,
            c.BuildingId
        ));
        // A building yet to be built is named by its template, while the repair and upgrade
        // requests below name an existing one by its BuildingId. None of the three passes a game
        // time.
        On<RequestResourcesForBuildingCommandComponent>(c => new RequestResourcesForBuildingMessage(
            client,
            c.BuildingTemplateId,
            c.AssignedSurvivorId
        ));
        On<RequestResourcesForBuildingRepairCommandComponent>(c => new RequestResourcesForBuildingRepairMessage(
            client,
            c.BuildingId,
            c.AssignedSurvivorId
        ));
        On<RequestResourcesForBuildingUpgradeCommandComponent>(c => new RequestResourcesForBuildingUpgradeMessage(
            client,
            c.BuildingId,
            c.AssignedSurvivorId
        ));
    }

    void ListenToSurvivors()
    {
        // The survivor id is read from the entity, so the entity must still exist and hold its
        // Survivor component when the command is handled.
        On<RemoveSurvivorCommandComponent>(c => new RemoveSurvivorMessage(
            client,
            Core.GetEntityWithId(c.EntityId).Survivor.SurvivorId
        ));
        // Swaps made during combat are not reported. The check runs with each command, not once at
        // registration.
        On<SwapSurvivorsCommandComponent>(c =>
            Core.IsCombat ? null : new RearrangeSurvivorsMessage(client, c.SurvivorSpotFromId, c.SurvivorSpotToId)
        );
        On<MoveConsumableInSlotCommandComponent>(c => new MoveConsumableInSlotMessage(
            client,
            c.ConsumableClass,
            c.ConsumableSlotId
        ));
        On<UpgradeConsumableCommandComponent>(c => new UpgradeConsumableMessage(client, c.ConsumableClass));
        On<EnsureConsumableSlotsInBackendCommandComponent>(_ => new EnsureConsumableSlotsMessage(client));
        On<FinishMissionCommandComponent>(c => new FinishMissionMessage(
            client,
            Utc,
            c.GameTime,
            c.MissionId,
            c.IsRushMission
        ));
        On<SpeedUpMissionCommandComponent>(c => new SpeedUpMissionMessage(client, Utc, c.GameTime, c.MissionId));
    }

    void ListenToTime()
    {
        // The clock is kept as a player setting. One key is written per command: with Stands true
        // and UtcSeconds 500, StopsKey gets 500, and with Stands false GoesOnKey does. The list of
        // deleted keys is empty, so the message does not ask for the other key to be removed.
        On<DayClockCommandComponent>(c => new SavePlayerSettingsMessage(
            client,
            new() { ints = { [c.Stands ? DayClockRules.StopsKey : DayClockRules.GoesOnKey] = c.UtcSeconds } },
            []
        ));
        // Takes the current time from the core context when the command is handled, whereas the ad
        // and energy skips use the time stored in their command.
        On<SkipTimeCommandComponent>(c => new SkipTimeMessage(client, Utc, Core.GameTime.Value, c.TargetGameTime));
        On<SkipTimeByAdCommandComponent>(c => new SkipTimeByAdMessage(client, Utc, c.GameTime));
        On<SkipTimeByEnergyCommandComponent>(c => new SkipTimeByEnergyMessage(
            client,
            Utc,
            c.GameTime,
            c.TargetGameTime
        ));
        On<RechargeTimeSkipEnergyByAdCommandComponent>(_ => new RechargeTimeSkipEnergyByAdMessage(client));
        On<BuyTimeSkipEnergyCommandComponent>(_ => new BuyTimeSkipEnergyMessage(client));
        On<UpdatePlayerCountdownsCommandComponent>(_ => new UpdatePlayerCountdownsMessage(client));
    }

    void ListenToShop()
    {
        On<BuyMercenaryCommandComponent>(c => new BuyMercenaryMessage(client, c.MercenaryTemplateId));
        On<BuyShopLootCaseCommandComponent>(c => new BuyShopLootCaseMessage(client, c.ShopLootCrateTemplateId));
        On<BuyDailyOfferCommandComponent>(c => new BuyDailyOfferMessage(client, c.SlotIndex, c.Day));
        On<BuyPromotionCommandComponent>(c => new BuyPromotionMessage(client, c.PromotionId));
        On<SwitchSubscriptionCommandComponent>(c => new SwitchSubscriptionMessage(client, c.AcceptSubscriptionSwitch));
        On<ClaimPlayerLevelRewardCommandComponent>(c => new ClaimPlayerLevelRewardMessage(client, c.Level));
        On<ClaimDailyLoginRewardCommandComponent>(_ => new ClaimDailyLoginRewardMessage(client));
        On<ClaimAdRewardCommandComponent>(_ => new ClaimAdRewardMessage(client));
        // Listens to a group of UI entities instead of a command component, so the function
        // receives the whole entity and reads the template from it.
        On(services.UIContext.GetGroup(UIMatcher.BuyGoldPackageMessage), entity => new BuyGoldPackageMessage(
            client,
            entity.BuyGoldPackageMessage.TemplateId
        ));
    }

    void ListenToAccount()
    {
        On<SavePlayerSettingsCommandComponent>(c => new SavePlayerSettingsMessage(
            client,
            c.PlayerSettings,
            c.DeletedKeys
        ));
        On<ClaimPlayerDisplayNameCommandComponent>(c => new ClaimPlayerDisplayNameMessage(client, c.Value));
        On<SetPlayerPortraitCommandComponent>(c => new SetPlayerPortraitMessage(client, c.TemplateId));
        On<GetPlayerProfileCommandComponent>(c => new GetPlayerProfileMessage(client, c.RequestedPlayerId));
        On<RequestVillageCommandComponent>(c =>
        {
            // This message gets an entity of its own. Only then is its failure reported, and the visit has to hear of
            // that.
            services
                .MessageContext.CreateEntity()
                .AddMessage(new RequestVillageMessage(client, c.PlayerId, c.VillageId, c.RequestVillageType));
            // The request is already on its way through the new entity; returning it as well would
            // hand it to On a second time.
            return null;
        });
        // AsksForLeagueInfo is evaluated for each command, and while it is false the command
        // produces no request.
        On<GetLeagueInfoCommandComponent>(c =>
            AsksForLeagueInfo ? new GetLeagueInfoMessage(client, c.LeagueId, c.ExludePlayers) : null
        );
        On<JoinCompetitiveSeasonCommandComponent>(c => new JoinCompetitiveSeasonMessage(
            client,
            c.CompetitiveSeasonTemplateId
        ));
        On<LeaveCompetitiveSeasonCommandComponent>(_ => new LeaveCompetitiveSeasonMessage(client));
    }

    /// <summary>
    /// Expects an entity that exists and has a BuildingTemplate. Move does not use it, since it has
    /// to cope with entities that lack either.
    /// </summary>
    BuildingId BuildingOf(CoreEntityId entityId) => Core.GetEntityWithId(entityId).BuildingTemplate.BuildingId;

    /// <summary>
    /// Returns null, and so sends nothing, while building changes are ignored, if the entity is
    /// gone, cannot be moved on the grid or has no template, or if its BuildingId is empty, as the
    /// backend would then have no building to match.
    /// </summary>
    MoveBuildingMessage? Move(MoveEntityCommandComponent move)
    {
        if (
            IgnoresBuildingChanges
            || Core.TryGetEntityWithId(move.ID) is not { IsGridMovable: true, HasBuildingTemplate: true } building
            || building.BuildingTemplate.BuildingId.IsEmpty()
        )
            return null;

        // The grid position depends on the size as well as the target, so an entity without
        // GridSize is placed with the default value.
        var size = building.HasGridSize ? building.GridSize.Value : default;
        var cell = services.GridSpaceService.GetGridPositionForPositionAndGridSize(move.TargetPosition, size);
        return new(client, building.BuildingTemplate.BuildingId, cell, move.Rotate);
    }

    /// <summary>
    /// An entity with a BuildingPrototype is still a purchase site. Its rotation travels with the
    /// purchase, where Build and Buy read IsRotated, so it needs no message of its own. The flag is
    /// tested first, which spares the entity lookup while changes are ignored.
    /// </summary>
    RotateBuildingMessage? Rotate(RotateBuildingInPositionCommandComponent rotation) =>
        IgnoresBuildingChanges || Core.GetEntityWithId(rotation.BuildingEntityId).HasBuildingPrototype
            ? null
            : new(client, BuildingOf(rotation.BuildingEntityId));

    BuildBuildingMessage Build(ConfirmBuildingPurchaseCommandComponent purchase)
    {
        // The command holds only the entity id, the start time, the survivor and the duration.
        // Template, cell and rotation come from the site as it stands now, so it must still have
        // its BuildingPrototype and GridPosition when this runs.
        var site = Core.GetEntityWithId(purchase.EntityId);
        return new(
            client,
            services.Build,
            Utc,
            purchase.BuildStartTime,
            site.BuildingPrototype.BuildingTemplateId,
            site.GridPosition.Value,
            purchase.AssignedSurvivorId,
            site.IsRotated,
            purchase.BuildDurationResult
        );
    }

    /// <summary>
    /// Reads the site as Build does, but sends neither a survivor nor a duration.
    /// </summary>
    BuyBuildingMessage Buy(ConfirmInstantBuildingPurchaseCommandComponent purchase)
    {
        var site = Core.GetEntityWithId(purchase.EntityId);
        return new(
            client,
            Utc,
            purchase.BuildGameTime,
            site.BuildingPrototype.BuildingTemplateId,
            site.GridPosition.Value,
            site.IsRotated
        );
    }
}
