/*
 * Drives the survivor screens of a running client: cards, items, beds, rewards, ranges and drags.
 * A test usually stages a view from markup, changes entities or sends a command, lets frames pass
 * where the view needs them, and then reads the view's values. Gestures are checked by the action
 * they ask for, through Asked, or by asking for none, through AssertAsksNothing. ItemOf and
 * NewPlace build the two ends of a drag, a survivor's item and a bed. Each test has its own
 * client, whose disposal fails on logged errors unless ExpectsErrors is set.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class SurvivorViewTests : IDisposable
{
    /// <summary>
    /// The template of the picture that follows the pointer. Items and beds both need it inside
    /// their markup, and a drag that begins puts the resulting view into the event.
    /// </summary>
    const string Dragged = "<draggedMould><DraggedSurvivorDetailsView/></draggedMould>";

    readonly TestClient client = TestClient.Start();

    CoreEntity Mara => client.Core.GetEntityWithSurvivor(Acting.Mara);
    /// <summary>
    /// A survivor has two entities: one in the village, found by survivor id, and one in the
    /// account, which ActiveSurvivor points to. Flags such as IsRecovering and IsSelected belong to
    /// the account's.
    /// </summary>
    MetaEntity Account => client.Meta.GetEntityWithId(Mara.ActiveSurvivor.Value);
    MetaEntity Stranger => client.Meta.GetGroup(MetaMatcher.SurvivorLocked).First();

    public void Dispose() => client.Dispose();

    [Fact]
    public void ACardShowsTheTimerOfTheTaskAtHandOnly()
    {
        var status = client.Stage<SurvivorPanelStatusUI>();
        status.SetUpForSurvivor(Mara.id);
        // Returns once the server's answers to purchase and confirmation are applied. Two more
        // seconds then give the progress time to leave 0, while the gathering timer must stay
        // there.
        client.BuildField(new(23, 16), Acting.Mara);
        client.Wait(2);

        Assert.Equal((1, true), (status.statusViews.Value, status.isBuildingViews.Value));
        Assert.InRange(status.constructionStatusViews.remainingProgressViews.Value, 0.01f, 0.99f);
        Assert.Equal(0, status.gatherStatusViews.remainingProgressViews.Value);

        client.RunUntil(() => status.isStatusFinishedViews.Value, withinSeconds: 300);
        Assert.True(status.constructionStatusViews.finishViews.Value);
        // A finished building stays on the card until this action closes it. Only then does the
        // status go from 1 back to 0, and the click trigger fires once.
        client.Act(action =>
            action.AddFinishConstructionAction(Mara.SurvivorIsConstructing.BuildingEntityId, client.Now)
        );

        Assert.Equal(
            (1, 0, false, false),
            (
                status.finishedClickedViews.TriggerCount,
                status.statusViews.Value,
                status.isBuildingViews.Value,
                status.constructionStatusViews.finishViews.Value
            )
        );
    }

    [Fact]
    public void AMissionShowsAgainAfterARecoveryAndHearsOfItsOwnEndOnly()
    {
        var (card, status) = (client.Stage<SurvivorPanelStatusUI>(), new SurvivorStatusViewClass());
        var handle = Singletons.ListenerHandlePool.TryGet();
        var (own, other) = (Mission(new(77)), Mission(new(78)));
        Mara.AddOnMission(own);
        // Set before the card is set up, so that recovery and mission hold together from the
        // start. The recovery must win and hide the mission.
        Account.IsRecovering = true;
        card.SetUpForSurvivor(Mara.id);
        status.SetupListener(Mara.id, handle);
        Assert.Equal((true, false), (card.isRecoveringViews.Value, card.isOnMissionViews.Value));

        Account.IsRecovering = false;
        client.Run(3);
        Mara.ReplaceSurvivorStatus(SurvivorStatusType.Mission);
        client.Run();
        Assert.Equal((false, true), (card.isRecoveringViews.Value, card.isOnMissionViews.Value));
        Assert.Equal(("Mission", true), (status.statusType.Value, status.isNotAvailable.Value));
        // The mission runs from 1000 seconds ago to 1000 seconds ahead, so 1000 of 2000 remain, or
        // 0.5. The few frames run since then take a little off, hence the range below it.
        Assert.InRange(status.remainingProgress.Value, 0.45f, 0.5f);

        client.ExpectsErrors = true; // the server knows neither mission
        // The other mission has to come first: the trigger count only grows, so a 0 could no
        // longer be seen after the own mission's 1. The checks follow without a frame, as both
        // views react when the commands are added.
        foreach (var (mission, heard) in new[] { (other, 0), (own, 1) })
        {
            var (finish, reply) = (client.Commands.CreateEntity(), client.Commands.CreateEntity());
            finish.AddFinishMissionCommand(mission, client.Now, false);
            reply.AddFinishMissionResponseCommand(new() { missionId = mission });
            Assert.Equal((heard, heard == 1), (status.finishedClicked.TriggerCount, card.responseReceivedViews.Value));
            finish.Destroy();
            reply.Destroy();
        }
        Singletons.ListenerHandlePool.Return(handle);

        // Gives the id back so that it can be put on a survivor. Its start and end lie evenly
        // around the present, which makes the remaining share one half.
        MissionId Mission(MissionId id)
        {
            var mission = client.Core.CreateEntity();
            mission.AddMission(id, TemplateId.Empty, TemplateId.Empty);
            mission.AddActiveMission(client.Now.AddSeconds(-1000), client.Now.AddSeconds(1000), 1);
            mission.ReplaceRemainingMissionTime(new(1000));
            return id;
        }
    }

    [Fact]
    public void AStrangerIsPicturedToo()
    {
        var (view, account) = (client.Stage<SurvivorUI>(), client.Meta.CreateEntity());
        // This account has only the stranger's template component and no SurvivorTemplate, so the
        // view must fall back on it to find the picture.
        account.AddStrangerSurvivorTemplate(Stranger.SurvivorTemplate.TemplateId);
        var visited = client.Core.CreateEntity();
        visited.AddSurvivor(new(99));
        visited.AddActiveSurvivor(account.id);

        view.SetUpForSurvivor(visited.id);

        Assert.Equal(Stranger.SurvivorTemplate.TemplateId.value, view.SurvivorTypeIdViews.Value);
        // Lets go of the entities before they are destroyed.
        view.CleanUp();
        visited.Destroy();
        account.Destroy();
    }

    [Fact]
    public void AdrenalineGlidesByNightOnly()
    {
        var skill = client.Stage<SurvivorSkillUI>();
        skill.SetUpForSurvivor(Mara.id);
        // By day the change to 50 must leave the shown value at 0, even after half a second.
        Mara.ReplaceAdrenalineCurrent(50);
        client.Wait(0.5f);
        Assert.Equal(0, skill.CurrentAdrenalineViews.Value);

        client.StartNight();
        client.Act(action => action.IsPauseAction = true);
        // Gives the glide a known start. Half a second later it has covered half the way from 0 to
        // 50, so 25 is due, within 0.1 for the frame steps. The view glides on although a pause
        // was asked for.
        skill.CurrentAdrenalineViews.Value = 0;
        Mara.ReplaceAdrenalineCurrent(50);
        client.Wait(0.5f);
        Assert.Equal(25, skill.CurrentAdrenalineViews.Value, 0.1f);
    }

    [Fact]
    public void AnItemIsPickedByATapAndDraggedOntoAPlace()
    {
        var item = ItemOf(Account);
        var view = client.Stage<DraggableSurvivorDetailsItemView>(
            $"<DraggableSurvivorDetailsItemView>{Dragged}</DraggableSurvivorDetailsItemView>"
        );
        var (place, bed) = NewPlace();
        view.Initialize(item.id);

        Assert.Equal(item.id, Tap());
        item.IsSelected = true;
        // A tap on an item that is already selected asks for the empty id, which undoes the
        // choice.
        Assert.True(Tap().IsEmpty());
        // The item isn't assignable yet, so it can be tapped but not dragged.
        client.AssertAsksNothing(() => view.HandleBeginDrag(new()));

        item.IsAssignable = true;
        client.Run();
        // One event object serves the whole gesture. The beginning stores the picture in it as
        // Dragged, and the drop on the bed and the end of the drag receive the same object.
        PointerEventData drag = new();
        Assert.Equal(
            item.id,
            client.Asked(() => view.HandleBeginDrag(drag), action => action.BeginDragAction.UIEntityId)
        );
        var picture = drag.Dragged!.Get<DraggedSurvivorDetailsView>()!;
        Assert.Equal(Account.SurvivorTemplate.TemplateId.value, picture.SurvivorTemplateViews.Value);
        Assert.Equal(
            place.id,
            client.Asked(() => bed.HandleDrop(drag), action => action.DropOnAssignableAction.DroppedOnAssignableId)
        );

        // The end is handled by the picture, not by the item it came from. Within five frames it
        // must have removed itself and given dragging back to the camera.
        picture.HandleEndDrag(drag);
        client.Run(5);
        Assert.True(picture.IsDestroyed && Singletons.Camera.EnableDrag);

        UIEntityId Tap() =>
            client.Asked(
                () => view.HandlePointerClick(new()),
                action => action.SelectDragDroppableInfoAction.DragDroppableInfoEntityId
            );
    }

    [Fact]
    public void APlaceShowsItsSurvivorAndTakesNothingWhileLockedOrBusy()
    {
        var (place, bed) = NewPlace();
        Assert.True(bed.IsUnassignedAndUnlockedSlot.Value);
        client.AssertAsksNothing(() => bed.HandleBeginDrag(new()));
        // With nothing selected the tap still asks for a drop, but with an empty id. That differs
        // from the refusals below, which ask for nothing at all.
        Assert.True(client.Asked(Tap, action => action.DropByClickAction.SelectedEntityId).IsEmpty());

        var locked = ItemOf(Stranger);
        locked.IsSelected = true;
        client.AssertAsksNothing(Tap);
        // Each hindrance is taken away before the next one is tried, so that every refusal has a
        // single cause: a locked survivor, a locked place, then a survivor at work.
        locked.IsSelected = false;

        // The place stores the id of the item, and the bed must follow it to the account's id. An
        // occupied bed still counts as assignable.
        place.AddAssignedValue(ItemOf(Account).id);
        client.Run(2);
        Assert.Equal((true, Account.id, true), (bed.hasSurvivor.Value, bed.playerSurvivor.Value, bed.IsAssignable));

        place.IsLocked = true;
        client.AssertAsksNothing(Tap);
        place.IsLocked = false;
        client.BuildField(new(23, 16), Acting.Mara);
        client.AssertAsksNothing(Tap);

        void Tap() => bed.HandlePointerClick(new());
    }

    [Fact]
    public void ASurvivorAmongTheRewardsIsShownFromTheAccountOrElseFromTheBalanceData()
    {
        var full = client.Stage<NewSurvivorUI>(
            """<NewSurvivorUI survivorInfoUI="." survivorLevelInfoView="."><SurvivorInfoUI/><SurvivorLevelInfoView/></NewSurvivorUI>"""
        );
        var item = client.Stage<NewSurvivorItemUI>();
        // Passes the id set as its Value on to the views in its list, here a single one.
        var levels = new SurvivorLevelInfoViews { Views = { client.Stage<SurvivorLevelInfoView>() } };

        foreach (var (survivor, isNew) in new[] { (Account, false), (Stranger, true) })
        {
            var info = client.UI.CreateEntity();
            // The account's survivor comes with its village entity, the stranger with an empty id.
            // The 7 is the experience before the reward and the 20 the new experience. Only the
            // item and the levels are told of this entity: the full view finds it by itself, and
            // in the second round moves on to the newer one.
            info.AddNewSurvivorInfo(survivor.id, isNew ? default : Mara.id, isNew, new() { experience = 7 }, 20);
            item.Setup(info.id);
            levels.Value = info.id;
            client.Run(3);

            var template = survivor.SurvivorTemplate.TemplateId;
            Assert.Equal(
                (template.value, !isNew, 20),
                (item.survivorTypeViews.Value, item.isUnlockedSurvivorViews.Value, item.newExperienceViews.Value)
            );
            Assert.Equal(
                (template.value, isNew, 7),
                (full.survivorTypeViews.Value, full.isNewSurvivorViews.Value, full.oldExperienceViews.Value)
            );
            // The stranger found no bed.
            Assert.Equal(isNew, full.waitsOutsideViews.Value);
            Assert.Equal(
                client.Balance.TryGetSurvivorLevel(template, 0)!.expNeededForLevelUp,
                full.maxXpCurrentLevelViews.Value
            );
            Assert.Equal(
                (!isNew, !isNew),
                (full.survivorInfoUI!.isActiveViews.Value, levels.Views[0].ShowExperienceViews.Value)
            );
            // Holds in both rounds, so the crafting value is filled in even for the stranger,
            // whose info panel is inactive.
            Assert.Equal(
                client.Balance.GetSurvivor(template).meta.baseStats.crafting,
                full.survivorInfoUI.craftingStatViews.Value
            );
            Assert.Equal(info.id, full.survivorLevelInfoView!.RawValue);
            // The unlock names the reward's entity, not the survivor's.
            Assert.Equal(
                info.id,
                client.Asked(item.OnUnlockClick, action => action.UnlockSurvivorAction.LockedEntityId)
            );
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AWelcomeClosesTheMissionsOnlyDuringATutorialQuest(bool isGuided)
    {
        var view = client.Stage<NewSurvivorUI>();
        // Opened beforehand, so that there is a menu to close. The confirmation is asked for in
        // both cases, and only the guided one may take the menu away.
        Singletons.MenuService.OpenMissionMenu();
        client.Meta.IsActiveTutorialQuest = isGuided;
        client.Wait(1);

        Assert.True(client.Asked(view.OnConfirmUnlockClick, action => action.IsConfirmSurvivorUnlockAction));
        client.Run(3);

        Assert.Equal(!isGuided, client.UI.IsMissionMenu);
    }

    [Fact]
    public void ALevelUpShowsWhatItBrings()
    {
        var view = client.Stage<LevelUpSurvivorResponseUI>();
        var stats = Account.GetStats();
        // Only the response's stats are raised, not the account's. The view shows the new speed
        // and works out the differences against the account: 2 for speed, 0 for food.
        stats.speed += 2;

        client
            .Commands.CreateEntity()
            .AddLevelUpSurvivorResponseCommand(
                new() { survivorTemplateId = Account.SurvivorTemplate.TemplateId, stats = stats }
            );

        Assert.Equal(
            (stats.speed, 2, 0, 1),
            (
                view.speedStatViews.Value,
                view.speedStatDifferenceViews.Value,
                view.foodStatDifferenceViews.Value,
                view.statsChangedTriggerViews.TriggerCount
            )
        );
    }

    [Fact]
    public void TheInventoryOpensOnTheSelectedSurvivor()
    {
        var view = client.Stage<SurvivorInventoryUIBehaviour>();
        // The selection sits on the account's entity, but the action carries the village entity's
        // id. With nobody selected the inventory still opens, with an empty id.
        foreach (var (isSelected, expected) in new[] { (true, Mara.id), (false, CoreEntityId.Empty) })
        {
            Account.IsSelected = isSelected;
            client.Run(2);
            Assert.Equal(
                expected,
                client.Asked(view.OnOpenSurvivorDetailsClicked, action =>
                    action.OpenSurvivorDetailsAction.SurvivorEntityId
                )
            );
        }
    }

    [Fact]
    public void AnEnemyIsAnnouncedAsItsKindUnlessThatIsKnown()
    {
        var view = client.Stage<DiscoveredUnitUIBehaviour>(
            """<DiscoveredUnitUIBehaviour><unitMappingDictionary><pairs><item key="units/Big_Rat" value="units/Rat.json"/></pairs></unitMappingDictionary></DiscoveredUnitUIBehaviour>"""
        );

        Discover();
        Assert.Equal(("Rat", true), (view.discoveredUnitViews.Value, view.discoveredUnitWithMappingViews.Value));
        // The known unit bears the mapped name, not the discovered one, so the view must translate
        // units/Big_Rat before it looks for it. The name shown is the mapped path without folder
        // and extension: Rat.
        client.Core.CreateEntity().AddKnownUnitToPlayer(new("units/Rat.json"));
        Discover();
        Assert.False(view.discoveredUnitWithMappingViews.Value);

        void Discover() => client.Contexts.Contexts.statistics.CreateEntity().AddDiscoveredUnit(new("units/Big_Rat"));
    }

    [Fact]
    public void VillagersComeFirstInTheOrderOfTheirArrival()
    {
        // Order keeps equal elements in place. Without the reversal, a comparer that finds
        // everyone equal could pass on a group already in order.
        var villagers = client.Core.GetGroup(CoreMatcher.Survivor).Reverse().Order(new SurvivorIdComparer()).ToList();
        var all = client
            .Meta.GetGroup(MetaMatcher.SurvivorTemplate)
            .Reverse()
            .Order(new MetaSurvivorComparer(client.Core))
            .ToList();

        Assert.Same(Mara, villagers[0]);
        Assert.Equal(
            villagers.Select(one => one.ActiveSurvivor.Value),
            all.Take(villagers.Count).Select(one => one.id)
        );
        Assert.True(all[^1].IsSurvivorLocked);
    }

    [Fact]
    public void TheRangeOfEachGuardLiesOnItsSpotAndHidesWhileThatGuardIsDragged()
    {
        var group = client.Stage<SurvivorGroupStateView>(
            "<SurvivorGroupStateView><item><SurvivorAttackRangeUI/></item></SurvivorGroupStateView>"
        );
        // The ranges belong to the movement mode, and the group needs some frames to create one
        // for each survivor.
        client.UI.IsInSurvivorMovementMode = true;
        client.Run(3);
        var ranges = group.All<SurvivorAttackRangeUI>();
        var range = ranges.Single(one => one.RawValue == Mara.id);

        Assert.Equal(client.Core.GetGroup(CoreMatcher.Survivor).count, ranges.Count);
        Assert.Equal(
            client.Core.GetEntityWithId(Mara.StationedInSurvivorSpot.SpotEntityId).Transform.Value.Position.X,
            range.PositionViews.Value.X
        );
        Assert.True(range.IsShownViews.Value);

        client.UI.CreateEntity().AddSurvivorBeingDraggedInfo(Acting.Mara, 0);
        client.Run(2);
        // Exactly this one range may be hidden, so the drag must not touch those of the other
        // guards.
        Assert.Equal([range], ranges.Where(one => !one.IsShownViews.Value));
    }

    [Fact]
    public void OnlySurvivorsWithSoundsOfTheirOwnGetAnAudioObject()
    {
        var group = client.Stage<SurvivorAudioGroupStateView>();
        client.Run(3);
        Assert.Equal(0, group.Transform.ChildCount);

        // Calls the group directly with a template path, as if Mara had sounds of her own. The new
        // object may take frames to appear, so the wait is itself the check and fails if no child
        // with her id turns up.
        group.ComponentChanged(Mara.id, "Templates/Panels/DraggedGuard");
        client.RunUntil(() => group.GetInChildren<CoreEntityStateView>()?.RawValue == Mara.id);
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(7, 0)]
    public void ByDayASurvivorIsCarriedOnlyByAFingerThatIsDown(int finger, int carried)
    {
        // Puts finger 0 down and gives the game two frames to notice. Finger 7 stays up, so a drag
        // that names it must start neither the carrying nor the movement mode.
        client.Host.Input.Press(new(200, 400));
        client.Run(2);

        client.Act(action => action.AddStartSurvivorDragAction(Acting.Mara, finger, new("")));

        Assert.Equal(carried, client.Core.GetGroup(CoreMatcher.DraggedSurvivor).count);
        Assert.Equal(carried == 1, client.UI.IsInSurvivorMovementMode);
    }

    [Fact]
    public void ADragTellsWhereItBeganAndEnded()
    {
        var view = client.Stage<DragEvents>();

        view.OnBeginDrag(new() { Position = new(1, 2) });
        // The step from 1 to 4 matches the delta of 3. The expected 1, 3 and 5 all differ, so a
        // mix-up of the three values would show.
        view.OnDrag(new() { Position = new(4, 4), Delta = new(3, 2) });
        view.OnEndDrag(new() { Position = new(5, 4) });

        Assert.Equal(
            (1, 3, 5),
            (view.beginDragPositionViews.Value.X, view.dragDeltaViews.Value.X, view.endDragPositionDragViews.Value.X)
        );
    }

    /// <summary>
    /// Makes a new item at each call, so a test that needs the same one again has to keep it.
    /// </summary>
    UIEntity ItemOf(MetaEntity survivor) =>
        client.Services.DragDroppableFactory.CreateMeta(client.UI, survivor.id, true, client.UI.CreateEntity().id);

    (UIEntity, AssignableSurvivorDetailsView) NewPlace()
    {
        var places = client.Stage<AssignableElementViews>(
            $"<AssignableElementViews><item><AssignableSurvivorDetailsView>{Dragged}<DragDropClickEventHandler attach=\"true\"/></AssignableSurvivorDetailsView></item></AssignableElementViews>"
        );
        var place = client.UI.CreateEntity();
        // The element refers to its own entity. The staged group then needs frames to create the
        // bed for it, and before that the search among its children would find none.
        place.AddAssignableElement(place.id, 0);
        client.Run(3);
        return (place, places.GetInChildren<AssignableSurvivorDetailsView>()!);
    }
}
