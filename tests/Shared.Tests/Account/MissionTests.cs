/*
 * Follows missions from offer to emptied slot in a small village whose mission balance is set to
 * round numbers. Each test builds its village with one offer through Village and Offer, sends
 * commands, and reads the outcome from the mission entity, the slot and the wallet. The expected
 * costs, chances and experience all derive from the numbers set in Village, so a change there must
 * be carried into the tests. The wallet starts with 50 gold and 200 wood.
 */
using static Wrenfield.Dunmarrow.DMShared.Tests.SmallVillage;

namespace Wrenfield.Dunmarrow.DMShared.Tests;

public sealed class MissionTests
{
    static readonly TemplateId scout = new("json/missions/Mission_Scout"),
        easy = new("json/missionDifficulties/Difficulty_1"),
        slotId = new("json/missionSlots/MissionSlot_1");

    static readonly MissionId first = new(1);

    [Fact]
    public void AMissionRunsFromItsOfferToAnEmptySlot()
    {
        var village = Village(Offer(first, costFactor: 1.5f));
        var mission = village.Core.GetEntityWithMission(first);

        // The same start is sent twice at once. The second must find the mission under way and
        // take nothing more.
        village.Send(Start(mission, Mara, Odell), Start(mission, Mara, Odell));

        // Base 10 plus 5 for the difficulty makes 15 wood, and the offer's factor of 1.5 turns
        // that into 22.5.
        Assert.Equal(200 - 23, village.Wallet.Wood); // 22.5 is rounded up, and paid once
        // The base chance of 0.5 gains 0.25 for the first survivor and 0.1 for the second.
        Assert.Equal(0.85f, mission.ActiveMission.SuccessChance, 3);
        Assert.Equal(600, mission.RemainingMissionTime.Value.seconds);
        Assert.All([Mara, Odell], id => Assert.Equal(SurvivorStatusType.Mission, village.StatusOf(id)));

        // The clock stops one second short of the end and then exactly on it, which pins the end
        // time itself as finished.
        village.WaitUntil(mission.ActiveMission.EndTime.AddSeconds(-1));
        Assert.Equal((1, false), (mission.RemainingMissionTime.Value.seconds, mission.IsMissionFinished));
        village.WaitUntil(mission.ActiveMission.EndTime);
        Assert.Equal((0, true), (mission.RemainingMissionTime.Value.seconds, mission.IsMissionFinished));

        // Read before the finish command, because that command pays the experience: a gain of 10
        // times the difficulty's multiplier of 2 gives the 20 expected below.
        var experience = village.World.Account.Experience.Value;
        village.Send(command => command.AddFinishMissionCommand(first, village.Now, false));
        // Finishing alone doesn't have to clear anything. This second command follows in a Send of
        // its own and must both remove the entity and empty the slot.
        village.Send(command => command.AddRemoveCompletedMissionCommand(first));

        Assert.Equal(experience + 20, village.World.Account.Experience.Value);
        Assert.Null(village.Core.TryGetEntityWithMission(first));
        Assert.True(Slot(village).MissionSlot.MissionId.IsEmpty());
    }

    /// <summary>
    /// At a factor of 100,000 the 15 wood become 1,500,000 against the 200 in store. Neither paying
    /// directly nor buying the missing wood may go through, and a refusal must leave survivor,
    /// mission and wallet untouched.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)] // the missing wood costs more gold than there is
    public void AMissionThatIsTooDearSendsNobody(bool buyResources)
    {
        var village = Village(Offer(first, costFactor: 100_000));
        var mission = village.Core.GetEntityWithMission(first);

        village.Send(Start(mission, Mara, SurvivorId.Empty, buyResources));

        Assert.False(mission.HasActiveMission);
        Assert.Equal(SurvivorStatusType.Available, village.StatusOf(Mara));
        Assert.Equal((50, 200, 0), village.Wallet);
    }

    [Fact]
    public void OnlyARushedRollAndAPremiumSlotCostSomething()
    {
        var village = Village(Offer(first));
        var setup = village.World.Balance.GetMissionSlot(slotId);
        // The setup is changed after the village has loaded. That works because the commands look
        // up the same balance object when they run.
        setup.rerollConfig = [new() { active = true, rerollCosts = Costs.Gold(7) }];
        setup.requirement.premiumCosts = CurrencyConfig.Gold(30);

        // The first roll is free, the rushed one costs 7 and the slot 30, which leaves 13 of 50
        // gold. The order matters: the second purchase has to come when less than 30 is left.
        village.Send(
            command => command.AddReRollMissionForSlotCommand(slotId, false, village.Now),
            command => command.AddReRollMissionForSlotCommand(slotId, true, village.Now),
            command => command.AddBuyMissionSlotCommand(slotId, village.Now),
            command => command.AddBuyMissionSlotCommand(slotId, village.Now) // too dear by then
        );

        Assert.Equal(50 - 7 - 30, village.Wallet.Gold);
    }

    /// <summary>
    /// After 100 seconds only the unstarted offer with an end at 100 is gone. An end of -1 never
    /// comes due, and a started mission goes by its own end time, here far in the future.
    /// </summary>
    [Theory]
    [InlineData(100, false, false)]
    [InlineData(-1, false, true)] // no end
    [InlineData(100, true, true)] // saved while under way
    public void OnlyAnOfferRunsOut(int availableUntil, bool started, bool stays)
    {
        var offer = Offer(first);
        offer.availableUntil = new(availableUntil);
        // These three fields together make a saved mission count as started. Loading it must also
        // put Odell back on the mission, which the last assertion checks.
        if (started)
            (offer.startTime, offer.endTime, offer.assignedSurvivorIds) = (new(1), new(1_000_000), [Odell]);
        var village = Village(offer);

        village.World.Wait(100);
        village.World.Tick();

        Assert.Equal(stays, village.Core.TryGetEntityWithMission(first) is not null);
        Assert.Equal(started, village[Odell].HasOnMission);
    }

    [Fact]
    public void ARolledSlotHoldsOnlyItsNewMissionHoweverOftenTheServerSaysSo()
    {
        var village = Village(Offer(first));
        var second = Offer(new(2));
        var config = new MissionSlotConfig { missionId = second.missionId, requirement = new() };

        // The same reply arrives twice, as a server may repeat itself. The second pass must not
        // add another mission or disturb the slot.
        for (var i = 0; i < 2; i++)
            village.Send(command => command.AddReRollMissionSlotCommand(second, config, slotId));

        // Looking through all missions, not just the new one, proves that the replaced first offer
        // is gone as well.
        var mission = Assert.Single(village.Core.GetEntities(CoreMatcher.Mission));
        Assert.Equal((second.missionId, true), (mission.Mission.MissionId, mission.IsNewMission));
        Assert.Equal(second.missionId, Slot(village).MissionSlot.MissionId);
    }

    /// <summary>
    /// With 100 seconds left the mission goes on with its new end; with 0 left the end is now, so
    /// it must be finished at once.
    /// </summary>
    [Theory]
    [InlineData(100, false)]
    [InlineData(0, true)]
    public void ASpeedUpMovesTheEndAndKeepsTheChance(int secondsLeft, bool isFinished)
    {
        var village = Village(Offer(first));
        var mission = village.Core.GetEntityWithMission(first);
        // Starting from 3 while the reply says 2 shows that the amount ends up as the reply has
        // it.
        village.Core.ReplaceEnergyMissionSpeedUp(new() { amount = 3, resetGameTime = new(9000) });
        village.Send(Start(mission, Mara, Odell));
        var reply = new SpeedUpMissionResponse
        {
            missionId = first,
            startTime = mission.ActiveMission.StartTime,
            endTime = village.Now.AddSeconds(secondsLeft),
            energyConfig = new() { amount = 2, resetGameTime = new(9000) },
        };

        village.Send(command => command.AddSpeedUpMissionResponseCommand(reply));

        Assert.Equal((reply.endTime, isFinished), (mission.ActiveMission.EndTime, mission.IsMissionFinished));
        Assert.Equal(0.85f, mission.ActiveMission.SuccessChance, 3);
        Assert.Equal(2, village.Core.EnergyMissionSpeedUp.Value.amount);
    }

    [Fact]
    public void SpeedUpsComeBackAllAtOnce()
    {
        var village = Village(Offer(first));
        var values = village.World.Balance.GetMissionSpeedUp();
        var due = village.Now.AddSeconds(50);
        // Nothing is left and the reset is 50 seconds off, so the amount must stay 0 until the
        // very second it is due.
        village.Core.ReplaceEnergyMissionSpeedUp(new() { amount = 0, resetGameTime = due });

        village.WaitUntil(due.AddSeconds(-1));
        Assert.Equal(0, village.Core.EnergyMissionSpeedUp.Value.amount);
        village.WaitUntil(due);

        // The whole daily cap returns in one step, and the timer starts over with the full
        // recharge time.
        Assert.Equal(values.speedUpDailyCap, village.Core.EnergyMissionSpeedUp.Value.amount);
        Assert.Equal(
            values.rechargeDurationGameTimeSeconds,
            village.Core.EnergyMissionSpeedUpEntity!.RemainingRealTimeSeconds.Value
        );
    }

    static MissionConfig Offer(MissionId id, float costFactor = 1) =>
        new()
        {
            missionId = id,
            missionTemplateId = scout,
            difficulty = easy,
            availableUntil = new(-1),
            foodCostMultiplier = costFactor,
        };

    /// <summary>
    /// The offer is entered twice, in the mission list and as the id its slot points to. Both must
    /// agree, or the slot would not lead to the mission.
    /// </summary>
    static SmallVillage Village(MissionConfig offer) =>
        new(
            (_, village) =>
            {
                village.mission.missions[offer.missionId] = offer;
                village.mission.slots[slotId].missionId = offer.missionId;
            },
            balance =>
            {
                // The balance is tuned before the world loads. For two survivors these numbers
                // give a cost of 15 wood, a chance of 0.85 and 20 experience, before the offer's
                // own cost factor.
                var mission = balance.GetMission(scout).meta;
                (mission.durationSeconds, mission.experienceGain, mission.costsBase) = (600, 10, Costs.Wood(10));
                balance.GetDocument<MissionDifficultyBalanceData>(easy).values = new()
                {
                    successChanceBase = 0.5f,
                    successChanceFirstSurvivor = 0.25f,
                    successChanceSecondSurvivor = 0.1f,
                    experienceGainMultiplier = 2,
                    costsAddition = Costs.Wood(5),
                };
                // With no entries for this stat, survivors add nothing of their own to the chance,
                // and the three values above decide it alone.
                balance.GetSurvivorStats().survivorStats[SurvivorStatType.Intelligence] = [];
            }
        );

    static MetaEntity Slot(SmallVillage village) => village.World.Meta.GetEntityWithMissionSlotTemplateId(slotId);

    /// <summary>
    /// The command takes the id of the mission's entity, not its MissionId, so the mission must
    /// already exist in the world. An empty companion sends the leader alone.
    /// </summary>
    static Action<CommandEntity> Start(CoreEntity mission, SurvivorId leader, SurvivorId companion, bool buy = false) =>
        command => command.AddStartMissionCommand(mission.id, leader, companion, GameTime.Zero, default, buy);
}
