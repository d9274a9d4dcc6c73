namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>Finding the village's buildings, and what they allow.</summary>
static class Grounds
{
    extension(CallContext call)
    {
        public Dictionary<BuildingId, BuildingConfig> Buildings => call.Village.building.buildings;

        public int MainBuildingLevel => VillageRules.GetMainBuildingLevel(call.Village, call.Balance);

        public bool Meets(Requirement requirement) =>
            RequirementRules.IsMet(requirement, new SavedFacts(call.Player, call.Village, call.Balance));

        public BuildingBalanceValues TemplateOf(BuildingConfig building) =>
            call.Balance.GetBuilding(building.templateId);

        public BuildingConfig GetBuilding(BuildingId id) =>
            call.Buildings.GetValueOrDefault(id) ?? throw Refusal.UnknownBuilding.Because($"{id}");

        /// <summary>The one that the request names.</summary>
        public (BuildingId Id, BuildingConfig Building) NamedBuilding()
        {
            var id = call.Request.Get<BuildingId>("buildingId");
            return (id, call.GetBuilding(id));
        }

        public void RequireRoomFor(BuildingConfig building) =>
            Refuse.Unless(
                VillageRules.Fits(building, call.Village, call.Balance),
                Refusal.InvalidPosition,
                "The building doesn't fit there."
            );

        public void RequireLevelsFor(BuildingBalanceValues template) =>
            Refuse.Unless(
                call.Player.level.level >= template.meta.playerLevelRequirement.minLevel
                    && call.MainBuildingLevel >= template.meta.mainBuildingLevelRequirement.level,
                Refusal.RequirementNotMet,
                "The level of the player or the main building is too low."
            );

        public void RemoveBuilding(BuildingId id)
        {
            call.EndJob(call.Buildings[id]);
            call.Buildings.Remove(id);
            call.DropSurplus();
        }

        public void RebuildRuins()
        {
            foreach (var building in call.Buildings.Values)
                building.destroyTime = GameTime.Zero;
            call.Village.needsRepair = false;
        }

        /// <summary>Begins a new period of growth with so much left in a producer.</summary>
        public void RestartGrowth(BuildingConfig building, GameTime now, Income carried = default)
        {
            if (call.TemplateOf(building).meta.isHarvestable)
                (building.lastProductionTime, building.storedIncome) = (Calendar.Stamp(now), carried);
        }
    }
}
