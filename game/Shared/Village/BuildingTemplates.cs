/*
 * Copies balance values from a template onto building entities and their survivor spots. The
 * setters replace components, so they can run on a fresh entity and again when the level changes.
 * For the next upgrade, hitbox, light area and collider, an empty value in the template takes the
 * old component off the building, while look, input collider and real-time harvest then stay as
 * they were. Nothing is stored here; SetCollider and SetSpot also have to go through the physics
 * service.
 */
namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>The parts of a building that its template decides, for a new building and for a new level alike.</summary>
static class BuildingTemplates
{
    /// <summary>
    /// Pi divided by 180, so 90 degrees become about 1.5708 radians.
    /// </summary>
    const float DegreesToRadians = 0.017453292f;

    public static BuildingBalanceValues GetBuilding(this MetaContext meta, TemplateId templateId) =>
        meta.Balance.GetBuilding(templateId);

    /// <summary>
    /// Goes by the template id that the building holds at the moment, so the answer is the current
    /// level and changes once the building does.
    /// </summary>
    public static BuildingBalanceValues GetTemplateOf(this MetaContext meta, CoreEntity building) =>
        meta.GetBuilding(building.BuildingTemplate.TemplateId);

    /// <summary>An empty path keeps the look that the building has.</summary>
    public static void SetLook(this CoreEntity building, MouldProperty? look)
    {
        // A null look counts as empty too, because the null-conditional access then yields a null
        // path.
        if (!string.IsNullOrEmpty(look?.assetPath))
            building.ReplaceResource(look.assetPath);
    }

    /// <summary>
    /// Gives an empty string and not null if the template has no look for the construction phase.
    /// </summary>
    public static string GetConstructionLook(BuildingBalanceValues template) =>
        template.view.constructionResource?.assetPath ?? "";

    /// <summary>
    /// Maximum and current health both become the given value, so earlier damage is gone after this
    /// call. The caller works out the health; the template supplies the offset of the bar and the
    /// despawn time.
    /// </summary>
    public static void SetFullHealth(CoreEntity building, BuildingBalanceValues template, float health)
    {
        building.ReplaceMaxHealth(health);
        building.ReplaceHealth(health);
        building.ReplaceHealthBar(HealthBarDisplayType.OnDamaged, template.view.healthBarOffset);
        building.ReplaceDespawnTime(template.session.despawnTime);
    }

    public static void SetStorage(CoreEntity building, ResourceConfig storage)
    {
        // The flag is worked out afresh each time, so a level without storage clears it. The
        // storage component is written even then, holding the empty config.
        building.IsStorageBuilding = storage != ResourceConfig.Empty;
        building.ReplaceStorage(storage);
    }

    public static void SetNextUpgrade(CoreEntity building, BuildingBalanceValues template)
    {
        // At the last level there is no next template and the component goes. Its absence is what
        // makes the upgrade commands refuse the building. The check before the removal covers a
        // building that has no such component yet.
        var next = BuildRules.GetNextLevel(template);
        if (next != TemplateId.Empty)
            building.ReplaceNextUpgrade(next);
        else if (building.HasNextUpgrade)
            building.RemoveNextUpgrade();
    }

    public static void SetRealTimeHarvest(CoreEntity building, BuildingBalanceValues template)
    {
        // A template without real-time harvest leaves the building untouched.
        if (template.meta.IsRealtimeHarvestable)
        {
            building.ReplaceRealTimeHarvestable(
                template.meta.realtimeHarvestingDurationSeconds,
                template.meta.realtimeHarvestIncome
            );
        }
    }

    /// <summary>
    /// The end is the start plus the template's ripening time: a start at 100 with 60 seconds to go
    /// gives a state from 100 to 160.
    /// </summary>
    public static void StartGrowing(CoreEntity building, BuildingBalanceValues template, GameTime start) =>
        building.ReplaceGrowingState(start, new GameTime(start.seconds + template.meta.isHarvestableAfterSeconds));

    public static void SetInputCollider(CoreEntity building, BuildingBalanceValues template)
    {
        var session = template.session;
        // A size of zero stands for no collider in the template, and whatever the building has
        // then stays.
        if (session.inputColliderSize != Vector2.Zero)
            building.ReplaceLocalInputCollider(Shape2D.Rect(session.inputColliderOffset, session.inputColliderSize));
    }

    public static void SetHitbox(CoreEntity building, BuildingBalanceValues template)
    {
        var session = template.session;
        // Unlike the input collider, a hitbox of zero size removes the one that the building had.
        if (session.hitboxSize != Vector2.Zero)
            building.ReplaceLocalHitbox(Shape2D.Rect(session.hitboxOffset, session.hitboxSize));
        else if (building.HasLocalHitbox)
            building.RemoveLocalHitbox();
    }

    public static void SetLightArea(CoreEntity building, BuildingBalanceValues template)
    {
        var session = template.session;
        // The radius decides here, since the area is a circle. Zero removes an existing light
        // area.
        if (session.lightAreaRadius != 0)
            building.ReplaceLocalLightArea(Shape2D.Circle(session.lightAreaOffset, session.lightAreaRadius));
        else if (building.HasLocalLightArea)
            building.RemoveLocalLightArea();
    }

    public static void SetCollider(
        CoreContext core,
        CoreEntity building,
        BuildingBalanceValues template,
        IPhysicsService physics
    )
    {
        var session = template.session;
        // Shape and static mark go together: a box sets both, a zero size takes both away, and a
        // building that had no collider isn't touched in the second case.
        if (session.boxColliderSize != Vector2.Zero)
        {
            building.ReplaceLocalCollider(Shape2D.Rect(session.boxColliderOffset, session.boxColliderSize));
            // A building that is static already just gets the new shape, without another call to
            // the physics service.
            if (!building.IsStaticCollider)
                physics.SetIsStaticCollider(core, building, true);
        }
        else if (building.HasLocalCollider)
        {
            building.RemoveLocalCollider();
            physics.SetIsStaticCollider(core, building, false);
        }
    }

    /// <summary>Writes the template onto a new or an existing spot entity.</summary>
    public static void SetSpot(
        CoreEntity spot,
        CoreEntity building,
        SurvivorSpotId id,
        SurvivorSpotBalanceValues values,
        bool isAttackable,
        IPhysicsService physics
    )
    {
        var view = values.attackRange;
        spot.ReplaceLocalHitbox(Shape2D.Rect(values.hitbox.offset, values.hitbox.size));
        spot.ReplaceSurvivorSpot(id, view.direction, view.angle, view.offset);
        spot.ReplaceSurvivorSpotAttackRangeMultiplier(values.attackRangeMultiplier);
        spot.IsSurvivorCanMoveInSpot = true;
        spot.IsSafeSurvivorSpot = true;
        // The spot refers to its building by BuildingId here, but by entity id in AttachSpot and
        // in the aim target below. Don't mix the two up.
        spot.ReplacePartOfBuilding(id.buildingId);
        spot.ReplaceSelectedLayer(SelectedLayerType.SurvivorSpots);
        spot.IsSelectableAtDay = true;
        spot.ReplaceLocalHeight(values.height);
        spot.IsSelectableAtNight = true;
        AttachSpot(spot, building, values);

        // Aiming at the spot leads to the building, whose entity id is stored. The state is
        // written as idle each time, so applying the template to an existing attackable spot also
        // resets what it was doing.
        if (isAttackable)
        {
            spot.ReplaceAimTargetableByUnits(building.id);
            spot.ReplaceSurvivorSpotState(SurvivorSpotStates.Idle);
            spot.ReplaceLocalDetectionRange(values.defendAIDetectionRange.CreateShape2D());
        }

        // The spot gets a rigid body that isn't dynamic, as its place comes from the building that
        // it is a child of.
        physics.SetRigidBody(spot, isRigidBody: true, isDynamicRigidBody: false);
    }

    /// <summary>The spot follows the building and goes with it.</summary>
    public static void AttachSpot(CoreEntity spot, CoreEntity building, SurvivorSpotBalanceValues values)
    {
        spot.ReplaceChildOf(building.id);
        spot.ReplaceDependency(building.id);
        // Position and direction are local to the building named in ChildOf. The balance holds the
        // direction in degrees and the transform wants radians.
        spot.ReplaceLocalTransform(Transform2D.TR(values.position, values.attackRange.direction * DegreesToRadians));
    }

    /// <summary>The transform of a building lies at the middle of its footprint.</summary>
    public static Transform2D GetTransform(Int2 position, Int2 size) =>
        Transform2D.CreateTranslation(new Vector2(position.x + size.x * 0.5f, position.y + size.y * 0.5f));
}
