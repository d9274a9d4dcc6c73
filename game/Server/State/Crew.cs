namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>A survivor as a worker.</summary>
readonly record struct Builder(SurvivorId Id, float Speed, float ResourceEfficiency);

/// <summary>The village's survivors and their jobs. A job without a survivor is paused, and only its remaining time counts.</summary>
static class Crew
{
    extension(PlayerScope scope)
    {
        public Dictionary<SurvivorId, VillageSurvivorConfig> Survivors => scope.Village.survivor.survivors;

        public void StartJob(BuildingConfig building, BuildAction job, float experience)
        {
            (building.buildAction, building.experienceGain) = (job, experience);
            scope.Survivors[job.assignedSurvivorId].status =
                job.actionType == BuildActionType.Gather ? SurvivorStatusType.Gathering : SurvivorStatusType.Building;
        }

        public void EndJob(BuildingConfig building)
        {
            if (building.buildAction is { } job)
                scope.Survivors.GetValueOrDefault(job.assignedSurvivorId)?.status = SurvivorStatusType.Available;
            (building.buildAction, building.experienceGain) = (null, 0);
        }

        /// <summary>Leaves the survivor's job, if he has one, for another to go on with.</summary>
        public void PauseJobOf(SurvivorId id, GameTime now)
        {
            foreach (var building in scope.Buildings.Values)
            {
                if (building.buildAction is { } job && job.assignedSurvivorId == id)
                    (job.assignedSurvivorId, job.remainingSeconds) = (
                        SurvivorId.Empty,
                        BuildRules.GetRemainingSeconds(now, job.endTime)
                    );
            }
        }

        /// <summary>Puts a survivor to bed for as long as his level and the sickbay make it.</summary>
        public SurvivorKnockoutResponse KnockOut(SurvivorId id, GameTime from)
        {
            var survivor = scope.Survivors[id];
            var account = scope.Player.survivor.survivors[survivor.templateId];
            scope.PauseJobOf(id, from);
            survivor.status = SurvivorStatusType.Recovering;
            account.knockoutGameTime = from;
            account.recoveryEndTime = from.AddSeconds(
                MorningRules.GetRecoverySeconds(account.level.level, scope.Village, scope.Balance.GetMisc())
            );
            return new()
            {
                survivorId = id,
                knockoutGameTime = from,
                recoverEndGameTime = account.recoveryEndTime,
            };
        }

        /// <summary>Lets a survivor get up, at the end of his recovery.</summary>
        public void GetUp(TemplateId templateId)
        {
            var account = scope.Player.survivor.survivors[templateId];
            account.knockoutGameTime = account.recoveryEndTime = GameTime.Zero;
            foreach (var survivor in scope.Survivors.Values)
            {
                if (survivor.templateId == templateId && survivor.status == SurvivorStatusType.Recovering)
                    survivor.status = SurvivorStatusType.Available;
            }
        }

        /// <summary>
        /// Sends the survivor away who found no food. He stays in the account, and can be asked back.
        /// </summary>
        public void LetStarvingSurvivorGo()
        {
            if (scope.Private.starving.IsEmpty())
                return;
            scope.PauseJobOf(scope.Private.starving, scope.Private.lastAcceptedTime);
            scope.Survivors.Remove(scope.Private.starving);
            scope.Private.starving = SurvivorId.Empty;
        }
    }

    extension(CallContext call)
    {
        /// <summary>
        /// The survivor whom the request names as the builder, if he is free and so are a worker's tools.
        /// </summary>
        public Builder NamedBuilder(string field = "assignedSurvivorId")
        {
            var id = call.Request.Get<SurvivorId>(field);
            if (call.Survivors.GetValueOrDefault(id) is not { status: SurvivorStatusType.Available } survivor)
                throw Refusal.SurvivorNotAvailable.Because($"{id}");
            Refuse.Unless(VillageRules.GetFreeWorkers(call.Village) > 0, Refusal.NoWorkerAvailable, "All are at work.");

            var stats = call.Player.survivor.survivors[survivor.templateId].stats;
            return new(
                id,
                SurvivorRules.GetBuildSpeed(call.Balance, survivor.templateId, stats),
                SurvivorRules.GetResourceEfficiency(call.Balance, survivor.templateId, stats)
            );
        }

        /// <summary>Takes the price of a rush, frees the survivor and grants the experience.</summary>
        public void FinishJob(BuildingConfig building, BuildActionType type, GameTime now)
        {
            if (building.buildAction is not { } job || job.actionType != type)
                throw Refusal.NotFinished.Because("No such work is going on there.");

            var remaining = job.assignedSurvivorId.IsEmpty()
                ? job.remainingSeconds
                : BuildRules.GetRemainingSeconds(now, job.endTime);
            if (call.Request.Flag("isRushBuilding"))
                call.Pay(BuildRules.GetRushPrice(remaining, call.Balance));
            else
                Refuse.Unless(remaining == 0, Refusal.NotFinished, $"{remaining} seconds are left.");

            call.EarnExperience(building.experienceGain);
            if (type != BuildActionType.Gather)
                call.Score(scale => scale.buildingScaleFactor);
            call.EndJob(building);
        }
    }
}
