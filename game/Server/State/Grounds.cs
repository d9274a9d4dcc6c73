/*
 * Gives access to the buildings in the saved village, with the checks that refuse a request and
 * the changes that touch more than one value. The methods on PlayerScope work on the village
 * alone, while those on CallContext also read the request or add to the reply. All of them share
 * the dictionary behind Buildings, so a change to a building is a change to the saved state.
 */
namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>Finding the village's buildings, and what they allow.</summary>
static class Grounds
{
    extension(PlayerScope scope)
    {
        public Dictionary<BuildingId, BuildingConfig> Buildings => scope.Village.building.buildings;

        public int MainBuildingLevel => VillageRules.GetMainBuildingLevel(scope.Village, scope.Balance);

        public bool Meets(Requirement requirement) =>
            RequirementRules.IsMet(requirement, new SavedFacts(scope.Player, scope.Village, scope.Balance));

        public BuildingBalanceValues TemplateOf(BuildingConfig building) =>
            scope.Balance.GetBuilding(building.templateId);

        // An id that the village doesn't have ends in a refusal, so callers needn't test for null.
        public BuildingConfig GetBuilding(BuildingId id) =>
            scope.Buildings.GetValueOrDefault(id) ?? throw Refusal.UnknownBuilding.Because($"{id}");

        public void RequireRoomFor(BuildingConfig building) =>
            Refuse.Unless(
                VillageRules.Fits(building, scope.Village, scope.Balance),
                Refusal.InvalidPosition,
                "The building doesn't fit there."
            );

        // Both levels must be reached, and a level equal to the required one is enough.
        public void RequireLevelsFor(BuildingBalanceValues template) =>
            Refuse.Unless(
                scope.Player.level.level >= template.meta.playerLevelRequirement.minLevel
                    && scope.MainBuildingLevel >= template.meta.mainBuildingLevelRequirement.level,
                Refusal.RequirementNotMet,
                "The level of the player or the main building is too low."
            );

        public void RemoveBuilding(BuildingId id)
        {
            // The job must end while the building can still be found, or its survivor would stay
            // marked as working. The surplus is dropped last, when the village no longer counts
            // this building.
            scope.EndJob(scope.Buildings[id]);
            scope.Buildings.Remove(id);
            scope.DropSurplus();
        }

        public void RebuildRuins()
        {
            foreach (var building in scope.Buildings.Values)
                building.destroyTime = GameTime.Zero;
            scope.Village.needsRepair = false;
        }

        /// <summary>Begins a new period of growth with so much left in a producer.</summary>
        public void RestartGrowth(BuildingConfig building, GameTime now, Income carried = default)
        {
            // Buildings that can't be harvested are left as they are. Time and stored income
            // change together, so that income from before the new start isn't counted twice;
            // without a carried amount the store begins empty.
            if (scope.TemplateOf(building).meta.isHarvestable)
                (building.lastProductionTime, building.storedIncome) = (Calendar.Stamp(now), carried);
        }
    }

    extension(CallContext call)
    {
        /// <summary>The building that the request names.</summary>
        public (BuildingId Id, BuildingConfig Building) NamedBuilding()
        {
            var id = call.Request.Get<BuildingId>("buildingId");
            return (id, call.GetBuilding(id));
        }

        /// <summary>What has grown since the last time stands there from this morning on.</summary>
        public void GrowNature()
        {
            var values = call.Balance.GetDocument<NatureSpawnBalanceData>(FixedIds.NatureSpawn).balanceValues;
            // Whole intervals count, and Max keeps an interval of 0 from dividing by zero. With an
            // interval of 600 seconds, 1500 seconds give 2 tries.
            var tries = (call.UtcSeconds - call.Private.natureUtcSeconds) / Math.Max(1, values.utcSecondsSpawnInterval);
            // Set even if nothing grows, so the same stretch of time isn't used again.
            call.Private.natureUtcSeconds = call.UtcSeconds;
            // The tries are clamped before the cast to int, so a very long absence gives the
            // allowed maximum and a clock that went back gives 0.
            foreach (
                var id in NatureRules.Grow(
                    call.Village,
                    (int)Math.Clamp(tries, 0, values.maxNatureSpawnIterations),
                    call.Balance,
                    call.Random
                )
            )
                call.Reply.Add(
                    new SpawnBuildingResponse
                    {
                        buildingId = id,
                        buildingConfig = call.Buildings[id],
                        newBuildingIndex = call.Village.building.index,
                    }
                );
        }
    }
}
