/*
 * Follows actions from the queue to their result: the order in which they run, refusal,
 * confirmation, and the filters that allow or forbid them. Some tests go through buttons or the
 * action service and then tick the client, since results show only after ticks. Others call the
 * imported filter methods directly and read the error they hand out. The client is started for
 * each test and disposed after it.
 */
using static Wrenfield.Dunmarrow.Diorama.ActionFilterImplementations;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class QueueTests : IDisposable
{
    readonly TestClient client = TestClient.Start();

    public void Dispose() => client.Dispose();

    [Fact]
    public void OneActionRunsEachTickAndAParkedOneKeepsItsPlace()
    {
        // The ids are copied before any tick, so the final comparison does not depend on entities
        // that have already run.
        ActionEntity[] actions = [.. Enumerable.Range(0, 3).Select(_ => client.Actions.CreateEntity())];
        var ids = Array.ConvertAll(actions, action => action.id);
        List<ActionEntityId> run = [];
        // An action joins this group when it becomes active, so the list holds the order of
        // running.
        client.Actions.GetGroup(ActionMatcher.Active).OnEntityAdded += (_, action, _, _) => run.Add(action.id);

        // While the first action is parked, the first tick runs the second. Once enabled again it
        // runs in the next tick, ahead of the third, so the result is ids 1 and 0.
        client.Services.ActionService.DisableAndRequeue(actions[0]);
        client.Run();
        client.Services.ActionService.EnableAndRequeue(actions[0]);
        client.Run();

        Assert.Equal([ids[1], ids[0]], run);
    }

    [Fact]
    public void AButtonReportsARefusalOnceAndThePlayerIsTold()
    {
        var leave = new LeaveClanButton();

        leave.Refresh();
        leave.LeaveClan();
        // More ticks than one refusal needs, so a failure reported again in a later tick would
        // raise the count above 1.
        client.Run(5);

        Assert.Equal(
            (false, 0, 1),
            (leave.CanLeaveClanViews.Value, leave.Success.TriggerCount, leave.Fail.TriggerCount)
        );
        Assert.Equal("You need to be in a clan for that.", Toast);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AConfirmationHoldsAnActionUntilItIsAnswered(bool isConfirmed)
    {
        // The night can be started only once game time has reached its maximum; before that the
        // filter would refuse and no question would appear.
        client.SkipTo(client.Core.MaxGameTime.Value);
        var ask = new StartNightButton { NeedsConfirmation = true };
        ask.Refresh(client.Tonight, 0);
        ask.StartNight();
        client.Run(12);
        // The id has to be read while the popup exists, because the answer removes both the popup
        // and the action.
        var target = client.UI.ApplicationQuit_PopUp.TargetActionId;
        Assert.Equal(0, ask.Success.TriggerCount + ask.Fail.TriggerCount);

        client.Act(isConfirmed ? action => action.AddConfirmAction(target) : action => action.AddCancelAction(target));

        // Confirming counts one success and cancelling one failure, never both.
        Assert.Equal(isConfirmed ? (1, 0) : (0, 1), (ask.Success.TriggerCount, ask.Fail.TriggerCount));
        Assert.False(client.UI.HasApplicationQuit_PopUp);
        Assert.Null(client.Actions.TryGetEntityWithId(target));
    }

    /// <summary>
    /// The last two values are the errors expected from joining and from applying, with null for
    /// allowed. With 50 of 50 members joining fails as full, while applying still fails because the
    /// clan is open. At 1e9 trophies an invite-only clan refuses joining by its rule, before the
    /// trophies are looked at.
    /// </summary>
    [Theory]
    [InlineData(ClanRule.Open, 49, 0, false, null, ClanIsOpen)]
    [InlineData(ClanRule.Open, 50, 0, false, ClanIsFull, ClanIsOpen)]
    [InlineData(ClanRule.InviteOnly, 49, 0, false, ClanIsNotOpen, null)]
    [InlineData(ClanRule.InviteOnly, 49, 1e9, false, ClanIsNotOpen, PlayerCannotJoinBecauseOfTrophies)]
    [InlineData(ClanRule.Closed, 49, 1e9, true, null, ClanIsClosed)] // an invitation lifts both rule and trophies
    public void TheFirstStepThatFailsNamesTheError(
        ClanRule rule,
        int members,
        float minTrophies,
        bool isInvited,
        string? join,
        string? apply
    )
    {
        var (id, clan) = (new ClanId("ravens"), client.Meta.CreateEntity());
        clan.AddClanId(id);
        clan.AddComponent(
            MetaComponentsLookup.PublicClanProfile,
            new PublicClanProfileComponent
            {
                filters = new() { rule = rule, minTrophies = minTrophies },
            }
        );
        clan.AddComponent(
            MetaComponentsLookup.PublicClanInfo,
            new PublicClanInfoComponent { memberCount = members, maxMemberCount = 50 }
        );
        // An invitation is a mail entity whose body carries the clan's id; nothing on the clan
        // itself changes.
        if (isInvited)
            client
                .Meta.CreateEntity()
                .AddComponent(
                    MetaComponentsLookup.MailInfo,
                    new MailInfoComponent { mailBody = new() { clanId = id } }
                );

        // The filter must return true exactly when no error is expected. The tuple is evaluated
        // left to right, so error is read after the call that fills it.
        Assert.Equal((join is null, join), (CanJoinClan(id, out var error), error.error));
        Assert.Equal((apply is null, apply), (CanApplyToClan(id, out error), error.error));
    }

    [Fact]
    public void TonightCanBeStartedFromTheEveningOn()
    {
        // Tested before the time skip, so the same call with the same arguments is seen to fail
        // first and succeed later.
        Assert.Equal((false, "CanNotStartNightYet"), (CanStartNight(client.Tonight, 0, out var error), error.error));

        client.SkipTo(client.Core.MaxGameTime.Value);

        Assert.True(CanStartNight(client.Tonight, 0, out _));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AnItemDroppedOnAFilledSlotSwapsUnlessThatIsLocked(bool isLocked)
    {
        UIEntity[] made = [.. Enumerable.Range(0, 4).Select(_ => client.UI.CreateEntity())];
        // Both slots are filled: the dragged item comes from one, and the other item sits in the
        // slot it is dropped on.
        var (item, other, from, to) = (made[0], made[1], made[2], made[3]);
        from.AddAssignedValue(item.id);
        to.AddAssignedValue(other.id);
        (item.IsBeingDragged, to.IsLocked) = (true, isLocked);

        client.Act(action => action.AddDropOnAssignableAction(item.id, to.id));

        // Unlocked, the two slots exchange their ids; locked, both keep what they had.
        Assert.Equal(
            isLocked ? (item.id, other.id) : (other.id, item.id),
            (from.AssignedValue.UIEntityId, to.AssignedValue.UIEntityId)
        );
        // Holds in both cases: a drop refused by the lock must end the drag too.
        Assert.False(item.IsBeingDragged);
    }
}
