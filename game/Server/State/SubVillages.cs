namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>
/// The outposts that a player has earned. They follow from the balance data and are only looked at, so the account holds
/// no more than their ids.
/// </summary>
static class SubVillages
{
    extension(PlayerScope scope)
    {
        /// <summary>
        /// Opens each outpost that the player has earned. This runs after each call, like the milestones of quests.
        /// </summary>
        public void OpenSubVillages()
        {
            var setup = scope.Balance.GetSubVillagesSetup();
            if (!setup.enabled)
                return;

            var (player, village) = (scope.State.Account.Peek, scope.State.Village.Peek);
            foreach (var entry in setup.subVillages)
            {
                if (
                    player.subVillages.ContainsKey(entry.villageMappingId)
                    || !RequirementRules.IsMet(entry.requirement, new SavedFacts(player, village, scope.Balance))
                )
                    continue;

                var id = new VillageId($"{scope.PlayerId.value}-{entry.villageMappingId}");
                scope.Player.subVillages[entry.villageMappingId] = new() { villageId = id };
                scope.Push(
                    new UnlockSubVillageResponse { subVillageId = id, villageMappingId = entry.villageMappingId }
                );
            }
        }

        /// <summary>The outpost as it is on the player's own day; null when he has no such village.</summary>
        public VillageConfig? GetSubVillage(VillageId id)
        {
            var entry = scope
                .Balance.GetSubVillagesSetup()
                .subVillages.FirstOrDefault(entry =>
                    scope.Player.subVillages.GetValueOrDefault(entry.villageMappingId)?.villageId == id
                );
            if (entry is null)
                return null;

            var village = VillageTemplateRules.Create(entry.villageTemplateId, id, scope.PlayerId, scope.Balance);
            (village.day, village.gameTimeConfig) = (scope.Day, scope.Village.gameTimeConfig);
            return village;
        }
    }
}
