/*
 * Runs the clan's building projects on the two dictionaries in clan.Record.projects: slots, and
 * the projects that were put up in them. FillSlot offers candidates, and Select makes one of them
 * the slot's project, after a vote or at once in a slot with a fixed chain. Contribute then books
 * payments until StartIfPaid starts the building, and Finish gives the bonus and fills the slot
 * again. Time moves nothing by itself: EndWhatIsOver has to be called to close votes, finish
 * buildings and let goods decay. Changes to the state come before the messages that describe them.
 */
using static Wrenfield.Dunmarrow.DMShared.ClanProjectUpdateReason;

namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>
/// What a clan builds together. Each slot holds one project at a time: the next of a chain, or the winner of a vote. Its
/// costs are then paid bit by bit, and when all is there, it is built. Finished projects give bonuses to all members.
/// </summary>
static class ClanProjects
{
    extension(Clan clan)
    {
        // A project has an entry here from the moment it is put up in a slot. Finished ones keep
        // theirs, while the losers of a vote are removed, so a missing entry means that the
        // project is free to be offered.
        Dictionary<TemplateId, ClanProjectConfig> Projects => clan.Record.projects.projects;

        // FillIdleSlots makes the entries that are missing. Methods that index this directly count
        // on it having run before.
        Dictionary<TemplateId, ClanProjectSlotConfig> Slots => clan.Record.projects.slots;

        /// <summary>All projects, those of a chain in their order.</summary>
        TemplateId[] AllProjects => clan.Balance.GetClanProjectsBalanceValues().setupTemplateIds;

        // The list of slots must exist in the balance data, since a missing document ends in a
        // null reference here.
        TemplateId[] AllSlots =>
            clan.Balance.TryGetDocument<SetupBalanceValues>(FixedIds.ClanProjectSlots)!.setupTemplateIds;

        public int FinishedProjectCount => clan.Projects.Values.Count(project => project.isFinished);

        /// <summary>
        /// The clan's projects in the order in which the client loads them: one replaces those that stand before it in
        /// its chain.
        /// </summary>
        public ClanProjectsConfig ProjectsInOrder =>
            new()
            {
                slots = clan.Slots,
                projects = clan
                    .AllProjects.Where(clan.Projects.ContainsKey)
                    .ToDictionary(id => id, id => clan.Projects[id]),
            };

        /// <summary>The bonus of each building, by the building's name. A better one takes the place of the last.</summary>
        public Dictionary<string, TemplateId> Bonuses
        {
            get
            {
                // Projects with the same subType share a key, so the order of AllProjects decides
                // which bonus stays. If two finished projects of one subType follow each other,
                // the second overwrites the first and the clan has one bonus from them, not two.
                var bonuses = new Dictionary<string, TemplateId>();
                foreach (var id in clan.AllProjects)
                {
                    if (clan.Projects.GetValueOrDefault(id) is { isFinished: true })
                        bonuses[BonusSourceOf(clan.ValuesOf(id))] = clan.ValuesOf(id).bonusTemplateId;
                }
                return bonuses;
            }
        }

        public IEnumerable<BonusModificator> BonusModificators =>
            clan.Bonuses.Values.SelectMany(id => clan.Balance.GetBonusBalanceValues(id).bonuses);

        // Worked out from the experience on each call and not stored, so it changes as soon as
        // Grow adds to the experience.
        public ClansLevelConfig Level => ClanRules.GetLevel(clan.Values, clan.Record.experience);

        // The larger of the starting size and the level's size is the base for the bonuses. The
        // cast drops a fraction: 22.5 places become 22.
        public int MaxMemberCount =>
            (int)
                BonusRules.Apply(
                    Math.Max(clan.Values.startMemberCount, clan.Level.maxMemberCount),
                    AllBonusTypes.MaxMembers,
                    clan.BonusModificators
                );

        /// <summary>
        /// Ends votes, building and decay whose time is over. Every member's client asks for it by itself, so its clock
        /// may be a little ahead.
        /// </summary>
        public void EndWhatIsOver(int toleranceSeconds = 0)
        {
            // Goes first, so that the loop below also finds slots that had no entry or were
            // unlocked just now.
            clan.FillIdleSlots();
            var now = clan.UtcSeconds + toleranceSeconds;
            // Finish and Choose change slots while the loop runs, so it goes over a copy of the
            // list. The slot objects themselves are shared with the record, and the checks below
            // see a project that was chosen a moment before.
            foreach (var (slotId, slot) in clan.Slots.ToList())
            {
                // The count has to be tested first, because GetLeader fails on a slot without
                // candidates.
                if (slot.projectsAvailableForVoting.Count > 0 && slot.voteEndTimeUtcSeconds <= now)
                    clan.Choose(slotId, clan.GetLeader(slot));
                // Skips slots with no project, as an empty id finds no entry, and projects that
                // are finished already.
                if (
                    clan.Projects.GetValueOrDefault(slot.selectedProjectTemplateId) is not { isFinished: false } project
                )
                    continue;

                // A started project can finish but no longer decays. One still collecting its
                // costs can decay but not finish.
                if (project.hasStarted && project.endUtcSeconds <= now)
                    clan.Finish(slot.selectedProjectTemplateId);
                else if (!project.hasStarted && project.decayEndUtcSeconds > 0 && project.decayEndUtcSeconds <= now)
                    clan.Decay(slot.selectedProjectTemplateId, now);
            }
        }

        // Checks from the outside in: the project must stand in a slot, the slot must be unlocked,
        // and the project must still be a candidate. A finished project fails the first check,
        // since Finish clears its slot, and the winner of a vote fails the last.
        public void Vote(PlayerId player, TemplateId projectId)
        {
            var slotId = clan.Projects.GetValueOrDefault(projectId)?.assignedSlotTemplateId ?? TemplateId.Empty;
            Refuse.Unless(!slotId.IsEmpty(), Refusal.ClanProjectNotAvailableForVoting, $"{projectId}");
            var slot = clan.Slots[slotId];
            Refuse.Unless(slot.unlocked, Refusal.ClanProjectSlotNotUnlocked, $"{slotId}");
            Refuse.Unless(
                slot.projectsAvailableForVoting.ContainsKey(projectId),
                Refusal.CanNotVoteForClanProject,
                "The vote is over."
            );

            // Taking back the old vote first keeps each member at one vote per slot, and makes a
            // second vote for the same project harmless. The next line must read the voters anew,
            // because this call replaces the arrays.
            TakeVoteBack(slot, player);
            slot.projectsAvailableForVoting[projectId] = [.. slot.projectsAvailableForVoting[projectId], player];
            clan.Tell(
                new ClanProjectsUpdatedMessage
                {
                    clanId = clan.Id,
                    reason = ClanProjectPlayerVoted,
                    clanProjectTemplateId = projectId,
                    clanProjectSlotTemplateId = slotId,
                    votedPlayerId = player,
                }
            );
            // Comes after the news of the vote, so that clients hear of the deciding vote before
            // they hear of the winner.
            clan.EndVoteIfDecided(slotId);
        }

        // Refuses unless the player's vote stands on this very project. An unknown project, a
        // closed vote and a vote for another candidate all end in the same refusal.
        public void RevokeVote(PlayerId player, TemplateId projectId)
        {
            var slotId = clan.Projects.GetValueOrDefault(projectId)?.assignedSlotTemplateId ?? TemplateId.Empty;
            if (
                clan.Slots.GetValueOrDefault(slotId) is not { } slot
                || slot.projectsAvailableForVoting.GetValueOrDefault(projectId)?.Contains(player) != true
            )
                throw Refusal.CanNotRevokeVoteForClanProject.Because($"{projectId}");
            TakeVoteBack(slot, player);
            clan.Tell(clan.DescribeSlot(slotId));
        }

        /// <summary>
        /// A member who has left has no say in what the others build. Those who stay may now be enough to decide.
        /// </summary>
        public void ForgetVotes(PlayerId player)
        {
            // EndVoteIfDecided measures against the current member count, so the player must be
            // gone from the members before this runs, or the smaller clan isn't taken into
            // account.
            foreach (var (slotId, slot) in clan.Slots.ToList())
            {
                TakeVoteBack(slot, player);
                clan.EndVoteIfDecided(slotId);
            }
        }

        // The slot must exist. While it has no chosen project, for instance during a vote, an
        // empty project config goes out instead of null.
        public ClanProjectSlotResponse DescribeSlot(TemplateId slotId) =>
            new()
            {
                clanId = clan.Id,
                clanProjectSlotTemplateId = slotId,
                clanProjectSlotConfig = clan.Slots[slotId],
                assignedClanProjectConfig = clan.Projects.GetValueOrDefault(
                    clan.Slots[slotId].selectedProjectTemplateId
                ) ?? new(),
            };

        /// <summary>
        /// Books a member's gift to a project, and returns how much of it the project still needed.
        /// </summary>
        public int Contribute(PlayerId player, TemplateId projectId, ClanProjectCostTypes type, int amount)
        {
            // Candidates of a running vote aren't available yet, and a finished project still has
            // hasStarted set, so both take nothing.
            if (clan.Projects.GetValueOrDefault(projectId) is not { isAvailable: true, hasStarted: false } project)
                return 0;

            var line = clan.CostsOf(projectId, project).FirstOrDefault(line => line.Type == type);
            // Takes no more than what is missing. With 100 needed and 80 paid, a gift of 50 gives
            // 20; a negative amount or a line already paid gives 0.
            var taken = Math.Clamp(amount, 0, Math.Max(line.Needed - line.Paid, 0));
            if (taken == 0)
                return 0;

            // Nights and zombies are counted apart from the goods, which is why Decay can shrink
            // payedCosts without touching them. The count is written as a new total, while goods
            // are added to the wallet.
            if (type is ClanProjectCostTypes.Nights or ClanProjectCostTypes.Zombies)
                project.payedAdditionalCosts[type] = new() { value = line.Paid + taken };
            else
                project.payedCosts += WalletRules.ClanProjectCosts(type, taken);
            // The player must be a member of the clan. The old contribution is kept to find out
            // how much score this gift alone brings, and the clan grows by that difference.
            var given = clan.Find(player)!.Contribution;
            var sum = ClanRules.Add(given, type, taken, clan.Balance.GetMisc().clanProjectContributionScore);
            clan.SetContribution(player, sum);
            clan.Grow(sum.contributionScore - given.contributionScore);
            clan.Tell(clan.NewsOf(projectId, ClanProjectCostsCredited));
            // Stands after the news of the payment, so that the start of building is announced
            // last. From then on the project takes no more gifts.
            clan.StartIfPaid(projectId);
            return taken;
        }

        /// <summary>What the members do at night counts for each project that asks for it.</summary>
        public void ContributeNight(PlayerId player, int kills)
        {
            // Slots without a chosen project give an empty id, for which Contribute returns 0.
            foreach (var projectId in clan.Slots.Values.Select(slot => slot.selectedProjectTemplateId).ToList())
            {
                // Each call counts as one night for each chosen project, however many kills came
                // with it.
                clan.Contribute(player, projectId, ClanProjectCostTypes.Nights, 1);
                clan.Contribute(player, projectId, ClanProjectCostTypes.Zombies, kills);
            }
        }

        /// <summary>What is left of the building time, in gold. Null for a project that isn't being built.</summary>
        public Costs? GetRushPrice(TemplateId projectId) =>
            clan.Projects.GetValueOrDefault(projectId) is { hasStarted: true } project
                ? WalletRules.RushCosts(
                    project.endUtcSeconds - clan.UtcSeconds,
                    clan.Balance.GetRushClanProjectBuildPhase().rushClanProjectBuildPhaseCosts
                )
                : null;

        // Both flags are needed, since hasStarted stays set once the project is finished.
        public bool IsBuilding(TemplateId projectId) =>
            clan.Projects.GetValueOrDefault(projectId) is { hasStarted: true, isFinished: false };

        // Marks a project as built, announces its bonus and puts up what comes next. Neither costs
        // nor end time are checked here, so callers must do that. The project must still hold its
        // slot, because the slot is released here and then filled again.
        public void Finish(TemplateId projectId)
        {
            var project = clan.Projects[projectId];
            // Slot and replaced bonus are read before the project is marked as finished.
            // Afterwards the slot id is cleared, and Bonuses would already name the new bonus as
            // the current one.
            var slotId = project.assignedSlotTemplateId;
            var source = BonusSourceOf(clan.ValuesOf(projectId));
            var replaced = clan.Bonuses.GetValueOrDefault(source);
            (project.isFinished, project.assignedSlotTemplateId) = (true, TemplateId.Empty);

            var news = clan.NewsOf(projectId, ClanProjectFinished);
            // NewsOf reads the slot from the project, where it has just been cleared, so the
            // remembered id is put back into the message.
            news.clanProjectSlotTemplateId = slotId;
            // FillSlot returns null when there is nothing to offer, and the client then gets an
            // empty vote.
            news.clanProjectsVoting = clan.FillSlot(slotId) ?? new();
            clan.Tell(news);
            clan.TellOfBonus(source, clan.ValuesOf(projectId).bonusTemplateId, replaced);
            clan.Tell(new ClanInfoUpdatedMessage { clanId = clan.Id, reason = nameof(ClanProjectFinished) });
            clan.Note(
                new()
                {
                    type = ClanChatNotificationType.ClanChatNotificationClanProjectUpdate,
                    action = nameof(ClanProjectFinished),
                    clanProjectTemplateId = projectId,
                }
            );

            // The client knows the next of the chain only now.
            if (clan.Slots[slotId].selectedProjectTemplateId is var next && !next.IsEmpty())
                clan.Tell(clan.NewsOf(next, ClanProjectAvailable));
            // The finished project may be what another slot or its next project requires, so all
            // idle slots are looked at again.
            clan.FillIdleSlots();
        }

        ClanProjectBalanceValues ValuesOf(TemplateId projectId) => clan.Balance.GetClanProjectBalanceValues(projectId);

        IEnumerable<ClanProjectCostLine> CostsOf(TemplateId projectId, ClanProjectConfig project) =>
            ClanRules.GetCostLines(clan.ValuesOf(projectId), project.payedCosts, project.payedAdditionalCosts);

        // Reads the project as it is now, so call it after the change that it reports. The project
        // must have an entry.
        ClanProjectsUpdatedMessage NewsOf(TemplateId projectId, ClanProjectUpdateReason reason) =>
            new()
            {
                clanId = clan.Id,
                reason = reason,
                clanProjectTemplateId = projectId,
                clanProjectSlotTemplateId = clan.Projects[projectId].assignedSlotTemplateId,
                clanProjectConfig = clan.Projects[projectId],
            };

        void TellOfBonus(string source, TemplateId bonusId, TemplateId replaced)
        {
            // The first bonus of a source is sent as added. A later one of the same source is sent
            // as an update that names both, so that the client drops the old bonus and doesn't
            // count the two together.
            if (replaced.IsEmpty())
                clan.Tell(
                    new BonusAddedMessage
                    {
                        bonusTargetType = BonusDocumentTargetType.Clan,
                        bonusTargetId = clan.Id.value,
                        bonuses = new() { [BonusIdentificationType.ClanProject] = new() { [source] = bonusId } },
                    }
                );
            else
                clan.Tell(
                    new BonusUpdatedMessage
                    {
                        bonusTargetType = BonusDocumentTargetType.Clan,
                        bonusTargetId = clan.Id.value,
                        addedBonuses = [Bonus(bonusId)],
                        removedBonuses = [Bonus(replaced)],
                    }
                );

            SingleBonusInformation Bonus(TemplateId id) =>
                new()
                {
                    bonusIdentificationType = BonusIdentificationType.ClanProject,
                    bonusIdentificationId = source,
                    bonusTemplateId = id,
                };
        }

        /// <summary>What the members give lets their clan grow, and a grown clan has room for more of them.</summary>
        void Grow(int experience)
        {
            // Level follows the experience, so the old one must be read before the sum changes.
            var before = clan.Level.level;
            clan.Record.experience += experience;
            if (clan.Level.level == before)
                return;

            // A gift that lifts the clan by several levels gives one note, with the level reached
            // at the end.
            clan.Note(
                new()
                {
                    type = ClanChatNotificationType.ClanChatNotificationClanLevelUp,
                    action = "LevelUp",
                    newLevel = clan.Level.level,
                }
            );
            clan.Tell(new ClanInfoUpdatedMessage { clanId = clan.Id, reason = "LevelUp" });
        }

        /// <summary>A slot waits for its first project, or for what its next one requires.</summary>
        void FillIdleSlots()
        {
            // Gathers the result of all slots, so that members get one message with the full state
            // however many slots were filled.
            var isFilled = false;
            foreach (var id in clan.AllSlots)
            {
                var values = clan.Balance.GetClanProjectSlotBalanceValues(id);
                if (!clan.Slots.TryGetValue(id, out var slot))
                    clan.Slots[id] = slot = new() { requirement = values.requirement, projectsAvailableForVoting = [] };
                // An unlocked slot stays unlocked, even if the clan later loses the trophies that
                // opened it.
                slot.unlocked |= values.unlocked || clan.Meets(values.requirement);
                // A slot is idle when it has neither a project nor a running vote. One whose next
                // project lacks its requirements stays idle and is tried again on each call.
                if (
                    slot.unlocked
                    && slot.selectedProjectTemplateId.IsEmpty()
                    && slot.projectsAvailableForVoting.Count == 0
                )
                    isFilled |= clan.FillSlot(id) is not null;
            }
            if (isFilled)
                clan.Tell(new ClanProjectsResponse { clanId = clan.Id, clanProjectsConfig = clan.ProjectsInOrder });
        }

        /// <summary>A clan has projects and trophies. What only a player can have isn't asked of it.</summary>
        bool Meets(Requirement requirement) =>
            requirement.requirement switch
            {
                RequirementTypes.ClanProject => !clan.IsUnbuilt(new(requirement.clanProjectTemplateId)),
                RequirementTypes.Trophy => clan.Record.trophies >= requirement.trophies,
                _ => true,
            };

        /// <summary>Puts up what can be built next. Returns what the client needs to know of it; null when all is built.</summary>
        ClanProjectVotingConfig? FillSlot(TemplateId slotId)
        {
            var (slot, values) = (clan.Slots[slotId], clan.Balance.GetClanProjectSlotBalanceValues(slotId));
            var isFixed = !values.preSelectedProjectTemplateId.IsEmpty();
            // Take(1) comes before the check of requirements, so a chain waits and doesn't skip.
            // With A built, B lacking a requirement and C allowed, the slot gets nothing until B
            // is allowed.
            var next = isFixed
                ? clan.ChainFrom(values.preSelectedProjectTemplateId).Where(clan.IsUnbuilt).Take(1)
                : clan.GetCandidates();
            // Made into an array at once, because GetCandidates looks at clan.Projects, which
            // changes below. If more projects are possible than maxSelections, the first in the
            // order of AllProjects get in.
            TemplateId[] candidates =
            [
                .. next.Where(id => clan.ValuesOf(id).requirements.TrueForAll(clan.Meets))
                    .Take(isFixed ? 1 : values.maxSelections),
            ];
            slot.selectedProjectTemplateId = TemplateId.Empty;
            slot.projectsAvailableForVoting = candidates.ToDictionary(id => id, _ => Array.Empty<PlayerId>());
            if (candidates.Length == 0)
                return null;

            slot.voteStartTimeUtcSeconds = (int)clan.UtcSeconds;
            slot.voteEndTimeUtcSeconds = (int)clan.UtcSeconds + values.votingDurationSeconds;
            // Each candidate gets a fresh entry with nothing paid. It takes no gifts until Select
            // makes it available.
            foreach (var id in candidates)
                clan.Projects[id] = new() { assignedSlotTemplateId = slotId, payedAdditionalCosts = [] };

            // Copies are needed because Select empties the list of candidates right after, and the
            // message has to show the slot as it was put up.
            var news = new ClanProjectVotingConfig
            {
                clanProjectSlots = new() { [slotId] = Json.Copy(slot) },
                clanProjectsForVoting = candidates.ToDictionary(id => id, id => Json.Copy(clan.Projects[id])),
            };
            // Select is used and not Choose, so no news goes out from here. Finish announces the
            // project itself, and FillIdleSlots sends the whole state.
            if (isFixed)
                clan.Select(slotId, candidates[0]);
            return news;
        }

        /// <summary>
        /// Ends a vote with this project as the winner. The other candidates are free for the next vote.
        /// </summary>
        void Select(TemplateId slotId, TemplateId projectId)
        {
            var slot = clan.Slots[slotId];
            // Without their entries, the losers pass the check in GetCandidates and can be offered
            // again.
            foreach (var other in slot.projectsAvailableForVoting.Keys.Where(id => id != projectId))
                clan.Projects.Remove(other);
            slot.selectedProjectTemplateId = projectId;
            slot.projectsAvailableForVoting = [];

            var (project, rots) = (clan.Projects[projectId], clan.ValuesOf(projectId).decayAfterSeconds);
            // Opens the project for gifts. Its first decay period starts at the same moment,
            // whether anything has been paid or not.
            project.isAvailable = true;
            project.decayStartUtcSeconds = (int)clan.UtcSeconds;
            project.decayEndUtcSeconds = (int)clan.UtcSeconds + rots;
        }

        /// <summary>Nobody needs to wait for the end of a vote once enough members agree.</summary>
        void EndVoteIfDecided(TemplateId slotId)
        {
            var slot = clan.Slots[slotId];
            // A vote that is over has no candidates, and GetLeader would fail on it.
            if (slot.projectsAvailableForVoting.Count == 0)
                return;

            var (leader, threshold) = (
                clan.GetLeader(slot),
                clan.Balance.GetClanProjectSlotBalanceValues(slotId).votingThreshold
            );
            // It is enough to look at the leader, as no other candidate has more votes. The share
            // is taken of all members: 6 votes in a clan of 10 count against 10, even if 7 have
            // voted.
            var votes = slot.projectsAvailableForVoting[leader].Length;
            if (ClanRules.GetVoteShare(votes, clan.Members.Count) >= threshold)
                clan.Choose(slotId, leader);
        }

        void Choose(TemplateId slotId, TemplateId projectId)
        {
            // Has to come before the news, which should show the project as available and with its
            // decay times.
            clan.Select(slotId, projectId);
            clan.Tell(clan.NewsOf(projectId, ClanProjectAvailable));
        }

        void StartIfPaid(TemplateId projectId)
        {
            var project = clan.Projects[projectId];
            // One unpaid line is enough to wait, be it goods, nights or kills.
            if (clan.CostsOf(projectId, project).Any(line => line.Paid < line.Needed))
                return;

            project.hasStarted = true;
            project.startUtcSeconds = (int)clan.UtcSeconds;
            project.endUtcSeconds = (int)clan.UtcSeconds + clan.ValuesOf(projectId).durationSeconds;
            clan.Tell(clan.NewsOf(projectId, ClanProjectStarted));
        }

        /// <summary>Lets a tenth of the goods that lie about rot. Won nights and kills stay.</summary>
        void Decay(TemplateId projectId, long now)
        {
            var (project, values) = (clan.Projects[projectId], clan.ValuesOf(projectId));
            // Catches up on all periods since the last call. With periods of 3600 seconds, an end
            // at 1000 and now at 8300, 7300 / 3600 gives 2, plus the one that ended at 1000 makes
            // 3.
            var periods = (int)(now - project.decayEndUtcSeconds) / values.decayAfterSeconds + 1;
            // The loss compounds: at a decayPercentage of 0.1, three periods leave 0.9 * 0.9 * 0.9
            // = 0.729 of the goods.
            project.payedCosts *= MathF.Pow(1 - values.decayPercentage, periods);
            // Moves on by whole periods from the old end and not from now, which keeps the rhythm.
            // In the example the end goes from 1000 to 11800, and the start to 8200.
            project.decayEndUtcSeconds += periods * values.decayAfterSeconds;
            project.decayStartUtcSeconds = project.decayEndUtcSeconds - values.decayAfterSeconds;
            clan.Tell(clan.NewsOf(projectId, ClanProjectDecayed));
        }

        /// <summary>
        /// What a vote can choose from: the next project of each chain that no slot has to itself.
        /// </summary>
        IEnumerable<TemplateId> GetCandidates()
        {
            // Includes the chains of slots that are still locked, so a vote can't take a project
            // away from them.
            var taken = clan
                .AllSlots.Select(id => clan.Balance.GetClanProjectSlotBalanceValues(id).preSelectedProjectTemplateId)
                .Where(first => !first.IsEmpty())
                .SelectMany(clan.ChainFrom)
                .ToHashSet();
            // An entry in clan.Projects means built, in work or up for another vote, so such
            // projects are left out. All projects that lead to this one must be finished; the
            // first of a chain has none before it and passes. In A, B, C with A built, B alone can
            // be offered.
            return clan.AllProjects.Where(id =>
                !taken.Contains(id)
                && !clan.Projects.ContainsKey(id)
                && clan.AllProjects.Where(before => clan.ValuesOf(before).nextProjectTemplateId == id)
                    .All(before => !clan.IsUnbuilt(before))
            );
        }

        IEnumerable<TemplateId> ChainFrom(TemplateId projectId)
        {
            // Ends at the project that names no next one, so the balance data must not link a
            // chain into a circle.
            for (var id = projectId; !id.IsEmpty(); id = clan.ValuesOf(id).nextProjectTemplateId)
                yield return id;
        }

        // A project without an entry counts as unbuilt, just like one in work.
        bool IsUnbuilt(TemplateId projectId) => clan.Projects.GetValueOrDefault(projectId) is not { isFinished: true };

        /// <summary>
        /// The project with the most votes. Without any votes, the clan does first what matters most.
        /// </summary>
        TemplateId GetLeader(ClanProjectSlotConfig slot) =>
            slot
                .projectsAvailableForVoting.OrderByDescending(project => project.Value.Length)
                .ThenByDescending(project => clan.ValuesOf(project.Key).priority)
                .First()
                .Key;
    }

    /// <summary>
    /// Removes the player from all candidates of the slot, and does nothing if he hasn't voted. The
    /// voters' arrays are replaced, not changed, so an array read earlier is out of date
    /// afterwards.
    /// </summary>
    static void TakeVoteBack(ClanProjectSlotConfig slot, PlayerId player)
    {
        foreach (var (id, voters) in slot.projectsAvailableForVoting.ToList())
            slot.projectsAvailableForVoting[id] = [.. voters.Where(voter => voter != player)];
    }

    /// <summary>
    /// This name is the key under which bonuses replace each other, and the client gets it as the
    /// bonus's identification, so both must come from here.
    /// </summary>
    static string BonusSourceOf(ClanProjectBalanceValues project) => project.subType.ToString();
}
