/*
 * Takes a night from the line-up of the guards to the next morning. StartNight checks the choice
 * of night and fighters, takes the ammunition and stores the night's info, which FinishNight
 * requires before it accepts a report. NightReport.CutDown turns that report into the result that
 * the rest works with, and a win goes on to Win, a loss to DefeatHandlers. Win begins the new day,
 * pays rewards and calls Breakfast, which may mark one survivor as starving. He leaves when the
 * client confirms it, or at the latest when the next night starts. Stars per night, the starving
 * survivor and the counts of the run are kept in the player's private state.
 */
namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>From the evening to the morning after a win.</summary>
static class NightHandlers
{
    public static readonly CallFamily Calls = new()
    {
        { GetStoryProgress, CallTraits.ReadOnly },
        RearrangeSurvivors,
        StartNight,
        FinishNight,
        ConfirmStarvation,
    };

    /// <summary>
    /// The progress reply has this many flags per night. RequireOpen goes by the night's own number
    /// of difficulties instead.
    /// </summary>
    const int Difficulties = 3;

    public static void GetStoryProgress(CallContext call)
    {
        var storyId = call.Request.Get<TemplateId>("templateId");
        Refuse.Unless(storyId == call.Village.days, Refusal.BadRequest, "templateId");
        var days = call.Balance.GetStory(storyId).days;
        // The current day is included, so day 2 lists nights 0 to 2, and Take stops by itself at
        // the end of the story. A night with 2 stars shows as won, won, not won.
        var progress = days.Take(call.Day.number + 1)
            .Index()
            .ToDictionary(
                day => day.Index,
                day => new StoryProgressConfig
                {
                    nightTemplateId = day.Item.night,
                    difficulties =
                    [
                        .. Enumerable.Range(0, Difficulties).Select(level => level < StarsOf(call, day.Index)),
                    ],
                }
            );
        call.Reply.Add(new GetStoryProgressResponse { storyTemplateId = storyId, progress = progress });

        if (!call.Request.Flag("includeLeaderboardPlayers"))
            return;
        // Without an active season the league is empty. The caller is left out, and if nobody else
        // remains, no rivals are added to the reply.
        var rivals = Standing
            .MembersOf(call, call.Player.activeCompetitiveSeason?.leagueId ?? LeagueId.Empty)
            .Where(id => id != call.PlayerId)
            .ToDictionary(id => id, id => call.Server.Players.Look(id)!);
        if (rivals.Count == 0)
            return;
        call.Reply.Community.publicPlayerInfos = rivals.ToDictionary(
            each => each.Key,
            each => Profiles.Of(call, each.Value)
        );
        call.Reply.Add(
            new StoryPlayerResponse
            {
                storyTemplateId = storyId,
                // Whoever has won the story stands at its last night.
                playerProgresses = rivals.ToDictionary(
                    each => each.Key,
                    each => Math.Min(each.Value.Village.Peek.day!.number, days.Count - 1)
                ),
            }
        );
    }

    public static void RearrangeSurvivors(CallContext call)
    {
        var (from, to) = (call.Request.Get<SurvivorSpotId>("fromSpotId"), call.Request.Get<SurvivorSpotId>("toSpotId"));
        // The set lets a move from a spot to itself pass: it holds one spot and one is found. A
        // list of two would be refused as a duplicate.
        RequireSpots(call, new HashSet<SurvivorSpotId> { from, to });
        foreach (var survivor in call.Survivors.Values)
        {
            var spot = survivor.stationedInSpotId;
            // Both directions are settled in one pass from the spot read above. Moving one group
            // first and then the other would bring everybody to the same spot. If one of the spots
            // is empty, the guard just moves there.
            survivor.stationedInSpotId =
                spot == from ? to
                : spot == to ? from
                : spot;
        }
    }

    public static void StartNight(CallContext call)
    {
        call.RequireDay();
        // A survivor who starved at breakfast may still be here if the client hasn't confirmed it.
        // He must go before the fighters are checked, or he could be sent to fight.
        call.LetStarvingSurvivorGo();
        Refuse.Unless(
            call.AcceptTime("startNightGameTime") >= call.EndOfDay,
            Refusal.CanNotStartNightYet,
            "It is day."
        );
        var (index, difficulty) = (call.Request.Get<int>("nightIndex"), call.Request.Get<int>("difficultyIndex"));
        RequireOpen(call, index, difficulty);

        var positions = call.Request.Get<Dictionary<SurvivorId, SurvivorSpotId>>("activeSurvivorWithPosition");
        // The spots are handed over with their repeats, so two fighters on one spot make the
        // counts differ and are refused.
        RequireSpots(call, positions.Values);
        Refuse.Unless(positions.Count > 0, Refusal.NoSurvivorAssigned, "Nobody would fight.");
        SurvivorId[] fighters = [.. positions.Keys];
        foreach (var id in fighters)
            Refuse.Unless(
                call.Survivors.GetValueOrDefault(id) is { } survivor && SurvivorRules.CanStandGuard(survivor.status),
                Refusal.SurvivorNotAvailable,
                $"{id}"
            );
        // Payment waits until the night, the spots and the fighters have all been accepted.
        PayAmmunition(call, fighters);

        var rating = VillageRules.GetNightPowerRating(call.Player, call.Village, fighters, call.Balance);
        // The stored info marks the night as begun. The rating is taken from the fighters as they
        // stand now.
        call.Day.nightInfo = NightRules.CreateNightInfo(
            call.Balance,
            call.Village.days,
            index,
            difficulty,
            rating,
            fighters
        );
        // RequireTimeToWin measures a win against this moment on the server's clock, and not
        // against a time that the client sends.
        call.Private.nightStartUtcSeconds = call.UtcSeconds;
        call.Reply.Add(new StartNightResponse { nightInfo = call.Day.nightInfo });
    }

    public static void FinishNight(CallContext call)
    {
        // A defeat that is still recorded on the player blocks a second report for the same night.
        if (call.Day.nightInfo is not { } night || call.Player.defeatResult is not null)
            throw Refusal.NoNightInProgress.Because("No night is being fought.");

        var result = NightReport.CutDown(call, night, call.Request.Get<ReplayData>("replayData"));
        // The shortest time matters only for wins, and only where the server's settings ask for
        // it.
        if (result.won && call.Server.Settings.ChecksPace)
            RequireTimeToWin(call, night.id);
        UseUp(call, result.usedConsumables);
        call.CountForQuests(QuestTypes.KillCollect, result.killedUnits);
        // A loss and the tutorial's night pass a count of 0. A quest without an objective accepts
        // any night, and otherwise its objective must be this night's id.
        call.CountForQuests(
            QuestTypes.NightCollect,
            result.won && night.id != NightRules.TutorialNight ? 1 : 0,
            quest => quest.objectiveId.IsEmpty() || quest.objectiveId.value == night.id.value
        );
        call.Player.knownUnits = [.. call.Player.knownUnits.Union(result.discoveredUnits)];
        // Buildings that can't be repaired are removed after a win and a defeat alike. A
        // repairable one is left untouched by a win, and marked as destroyed by a defeat.
        foreach (var id in result.lostBuildings)
        {
            // A ruin is rebuilt with the next day, so only after a defeat is there one to be saved.
            if (!RuinRules.IsRepairable(call.TemplateOf(call.Buildings[id])))
                call.RemoveBuilding(id);
            else if (!result.won)
                call.Buildings[id].destroyTime = call.EndOfDay;
        }

        if (result.won)
            Win(call, night, result);
        else
            DefeatHandlers.Lose(call, night, result);
    }

    public static void ConfirmStarvation(CallContext call)
    {
        var id = call.Request.Get<SurvivorId>("survivorId");
        // StartNight may have let him go already, so a confirmation for somebody who is no longer
        // there is accepted without effect. Only a survivor who is present and isn't the starving
        // one is refused.
        if (id == call.Private.starving)
            call.LetStarvingSurvivorGo();
        else
            Refuse.Unless(!call.Survivors.ContainsKey(id), Refusal.NotAllowed, $"{id} isn't starving.");
    }

    /// <summary>The client eats when the player goes on to the day, so after all rewards.</summary>
    public static void Breakfast(CallContext call, FinishNightResponse morning)
    {
        var needed = Costs.Food(MorningRules.GetFoodNeeded(call.Player, call.Village));
        var missing = WalletRules.Missing(call.Owned, needed).resource.food;

        // The last one never leaves: an empty village could do nothing.
        SurvivorId[] eaters = [.. MorningRules.GetEaters(call.Village).OrderBy(id => id.value)];
        // The chance is rolled last, so no random number is used when there is food enough or only
        // one eater.
        if (
            missing > 0
            && eaters.Length > 1
            && call.Random.Roll(MorningRules.GetStarvationChance(missing, call.Balance.GetMisc()))
        )
        {
            // The eaters are sorted by id, so a given draw picks the same survivor whatever order
            // the rules list them in.
            var starving = eaters[call.Random.GetRandomInteger(0, eaters.Length)];
            morning.starvationEvent = true;
            // He stays in the village until LetStarvingSurvivorGo is called, and this field is how
            // the later calls know whom it concerns.
            morning.starvingSurvivorId = call.Private.starving = starving;

            // He is gone before the client's day begins, and the others keep what is left of his share.
            needed -= Costs.Food(call.Player.survivor.survivors[call.Survivors[starving].templateId].stats.food);
        }
        // The need may be greater than the larder even when nobody starves. It is deducted rather
        // than paid, so a shortage doesn't stop the morning.
        call.Deduct(needed);
    }

    static void Win(CallContext call, NightInfo night, ReplayData result)
    {
        var (player, balance, run) = (call.Player, call.Balance, call.Private.run);
        var storyType = balance.GetStory(night.storyTemplateId).storyType;
        // The tutorial's night stands outside the story: the first night of the story is still to be won.
        var isOfStory = night.id != NightRules.TutorialNight;
        // Stars alone don't tell whether the night is new: it must also lie at or beyond the
        // longest streak.
        var isNewNight =
            isOfStory && night.nightIndex >= player.longestStreak.day && StarsOf(call, night.nightIndex) == 0;
        // A checkpoint story gives the first reward once per night. Elsewhere it comes once per
        // difficulty: with 1 star, winning difficulty 1 is a first win and winning difficulty 0 is
        // a repeat.
        var isFirstWin =
            !isOfStory
            || (
                storyType == StoryType.Checkpoint
                    ? isNewNight
                    : night.difficultyIndex >= StarsOf(call, night.nightIndex)
            );
        // This must follow the two checks above, which read the old stars. Winning difficulty 1
        // gives 2 stars, and the maximum keeps an easier win from taking any away.
        if (isOfStory)
            call.Private.stars[night.nightIndex] = Math.Max(StarsOf(call, night.nightIndex), night.difficultyIndex + 1);

        call.EarnExperience(result.playerExperience);
        foreach (var (id, gain) in result.survivorExperience)
            ExperienceRules.GrantToSurvivor(
                player,
                call.Survivors[id].templateId,
                gain * balance.GetMisc().survivorXPMultiplier,
                balance
            );
        // The list is built at once, so the knockouts count from the end of the old day, before
        // BeginDay runs. Their replies wait until after the morning's.
        var knockouts = balance.GetMisc().survivorKnockoutEnabled
            ? result.lostSurvivors.Select(id => call.KnockOut(id, call.EndOfDay)).ToList()
            : [];

        var morning = call.BeginDay(NightRules.GetDayAfterWin(balance, storyType, call.Day.number, night.id));
        foreach (var promotion in call.UpdatePromotions(PromotionUpdateEvent.FinishNight))
            call.Push(
                new PromotionStartMessage
                {
                    id = promotion.id,
                    templateId = promotion.templateId,
                    startUtcSeconds = promotion.startUtcSeconds,
                    endUtcSeconds = promotion.endUtcSeconds,
                    virtualGoodTemplateId = promotion.virtualGoodTemplateId,
                    rewardType = promotion.rewardType,
                    priority = promotion.priority,
                }
            );
        // Breakfast makes room for the food that the night has brought. Until then the larder is put aside.
        var larder = call.Village.resource.food;
        call.Village.resource.food = 0;
        var template = balance.TryGetNight(night.id);
        // The income named in the morning's reply and the income earned are one value, so they
        // can't differ.
        if (isFirstWin)
            call.Earn(morning.rewardIncome = template.difficulties[night.difficultyIndex].firstTimeRewardCosts);
        RewardData[] loots =
        [
            .. template
                .GetRewards(night.difficultyIndex, isFirstWin, balance)
                .SelectMany(reward => call.Grant(new TemplateId(reward.id))),
        ];
        var rewards = new RewardResponse { loots = loots };

        // The result screen shows these loots. The client credits them from a reply of their own.
        morning.rewardLoots = rewards.LootsDeprecated;
        // With 80 food before, 40 won and a need of 30, the village comes to 120 and then 90.
        // Should the total still exceed the storage after breakfast, DropSurplus deals with it, so
        // it has to come last.
        call.Village.resource.food += larder;
        Breakfast(call, morning);
        call.DropSurplus();

        // Nights count from 0, so one is added for the first to be worth something. Without a
        // bonus, night 4 adds 5.
        player.trophiesRating.activityBonus += isOfStory
            ? BonusRules.Apply(night.nightIndex, AllBonusTypes.Activity, call.Bonuses) + 1
            : 0;
        call.Clan?.ContributeNight(call.PlayerId, result.killedUnits);
        Standing.Update(call);
        if (isOfStory)
        {
            Standing.CountWin(call);
            call.Score(scale => scale.nightScaleFactor);
        }
        MissionHandlers.OpenEarnedSlots(call);

        call.Reply.Add(morning);
        call.Reply.Add(rewards);
        call.Reply.Add(new TrophiesRatingResponse { trophiesRating = player.trophiesRating });
        // The goal runs from the kills before this night to those after it, so run.kills may only
        // be raised further down. With 90 before and 15 now, the reply goes from 90 to 105.
        if (result.killedUnits > 0)
            call.Reply.Add(KillGoal(call, run.kills, run.kills + result.killedUnits));
        knockouts.ForEach(call.Reply.Add);
        call.GrowNature();

        run.kills += result.killedUnits;
        // The tutorial's kills count for the run, but its night is no survived day.
        run.survivedDays += isOfStory ? 1 : 0;
        run.newNights += isNewNight ? 1 : 0;
    }

    /// <summary>
    /// Both levels are worked out from the same goal data, so the client can see whether this night
    /// reached a new one.
    /// </summary>
    static KillGoalResponse KillGoal(CallContext call, int before, int after) =>
        new()
        {
            previousTotalKilledUnits = before,
            previousLootLevel = MorningRules.GetKillGoalLevel(before, call.Balance.GetKillGoal()),
            newTotalKilledUnits = after,
            newLootLevel = MorningRules.GetKillGoalLevel(after, call.Balance.GetKillGoal()),
        };

    /// <summary>What was used beyond the stock was bought during the night.</summary>
    static void UseUp(CallContext call, Dictionary<ConsumableClass, int> used)
    {
        foreach (var (kind, count) in used)
        {
            var stock = call.Village.consumable.consumables[kind];
            // With 3 in stock and 5 used, 2 were bought: the stock falls to 0 and the night price
            // is charged twice. With 5 in stock and 3 used, nothing is charged.
            var bought = Math.Max(count - stock.amount, 0);
            stock.amount -= count - bought;
            call.Deduct(ConsumableRules.GetNightPrice(call.Balance.GetConsumable(stock.templateId)) * bought);
            // The quest counts everything used, bought pieces included. The two enums are compared
            // by number, so their values must stay aligned.
            call.CountForQuests(QuestTypes.UseSpecificGearCollect, count, quest =>
                quest.consumableType is QuestConsumableClass.None || (int)quest.consumableType == (int)kind
            );
        }
    }

    static void PayAmmunition(CallContext call, SurvivorId[] fighters)
    {
        // A watched film takes the place of the whole price, if the balance data allow it.
        if (call.HasWatchedFilm(call.Balance.GetMisc().canStartNightWithAdWhenNotEnoughAmmo))
            return;

        var price = NightRules.GetAmmoCosts(call.Player, call.Village, fighters, call.Balance);
        call.PayOrBuyMissing(price);
    }

    static void RequireOpen(CallContext call, int index, int difficulty)
    {
        var story = call.Balance.GetStory(call.Village.days);
        var hasCheckpoints = story.storyType == StoryType.Checkpoint;
        // A checkpoint story opens only the current night, others all nights up to it: on day 4
        // that is night 4, or nights 0 to 4. The index is compared with the story's length before
        // it is used to look up the night.
        Refuse.Unless(
            call.Request.Get<TemplateId>("storyTemplateId") == call.Village.days
                && index >= (hasCheckpoints ? call.Day.number : 0)
                && index <= call.Day.number
                && index < story.days.Count
                && call.Request.Get<TemplateId>("nightTemplateId") == story.days[index].night,
            Refusal.NightNotUnlocked,
            $"Night {index}"
        );
        // The check above has made the index valid. Outside checkpoint stories each win opens the
        // next difficulty, so 1 star allows 0 and 1, while a checkpoint story allows all that the
        // night has.
        Refuse.Unless(
            difficulty >= 0
                && difficulty < call.Balance.GetNight(story.days[index].night).difficulties.Length
                && (hasCheckpoints || difficulty <= StarsOf(call, index)),
            Refusal.DifficultyNotUnlocked,
            $"Difficulty {difficulty}"
        );
    }

    /// <summary>
    /// Refuses a win that came sooner than it can. The tutorial's night is let through: it is fought without a start,
    /// so nobody knows when it began.
    /// </summary>
    static void RequireTimeToWin(CallContext call, NightId night)
    {
        // Both times are whole seconds, so up to one more may have passed.
        var seconds = call.UtcSeconds - call.Private.nightStartUtcSeconds + 1;
        // A start at second 100 and a report at second 160 count as 61 seconds.
        Refuse.Unless(
            night == NightRules.TutorialNight || seconds >= NightRules.GetShortestSeconds(call.Balance, night),
            Refusal.NotFinished,
            $"{night} can't be won within {seconds} seconds."
        );
    }

    /// <summary>
    /// Reads the guards' spots from the request. Each must belong to the village, and be named once.
    /// </summary>
    static void RequireSpots(CallContext call, IReadOnlyCollection<SurvivorSpotId> spots) =>
        Refuse.Unless(
            VillageRules.GetSpots(call.Village, call.Balance).Intersect(spots).Count() == spots.Count,
            Refusal.InvalidPosition,
            "There is no such spot."
        );

    /// <summary>
    /// A night without an entry has not been won, and counts as 0 stars.
    /// </summary>
    static int StarsOf(CallContext call, int nightIndex) => call.Private.stars.GetValueOrDefault(nightIndex);
}
