/*
 * Plays a running client through scripted taps, drags and waits, and checks where the guidance
 * leads a player, what it says and which buttons it locks. A case usually shapes a saved village
 * with RestartWith, switches the guidance on with the script word "guide", asks for the way to a
 * quest through AskFor and then compares GoalOfTheHands, NextControl or WordsOfTheGuide with what
 * is expected. The order matters: the switch is set again after a restart, and the asked quest
 * must already be in the save. The cases share the client field within one instance, while the
 * camera, the control ids and the offer setting are reached through static members.
 */
using Wrenfield.Dunmarrow.Diorama.Guidance;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

/// <summary>A newcomer who only does what the hands show.</summary>
public sealed class GuidanceTests : IDisposable
{
    /// <summary>
    /// FollowTheWayTo taps this control whenever it is on the screen, instead of following the
    /// hands for that round.
    /// </summary>
    const string TakeLoot = "Mission_Completed.Finish_Button.button";

    /// <summary>
    /// xUnit builds a new instance of the class for each test case, a row of InlineData included,
    /// so a case starts with its own client and inherits no village from the one before.
    /// </summary>
    readonly TestClient client = TestClient.Start();

    /// <summary>Each lesson ends only once its reward has been taken, so the last one ends them all.</summary>
    [Fact]
    public void TheHandsLeadThroughAllLessonsToTheButtonThatShowsTheWay()
    {
        // The tap on the map button is expected to do nothing. That the night menu is still
        // missing a second later shows that the running lesson has locked the button.
        client.Play("guide\nwait 2s\ntap HUD_Day.Element_Content.Bottom_Right.Map_Button.button\nwait 1s");
        Assert.Null(client.UI.NightMenuEntity);

        // Whoever wants silence or another language needn't learn anything first.
        client.Play("tap HUD_Day.Element_Content.Top_Right.PopUp_Button.button\nwait 1s");
        // The button for "on" is replaced by the one for "off" when the setting changes, so seeing
        // the second proves that the tap went through although a lesson is running.
        client.Play("tap Menu_PopUp.Pannel_Resize.Settings.Music.On.button\nwait 0.5s");
        Assert.True(client.Shows("Menu_PopUp.Pannel_Resize.Settings.Music.Off.button"));

        // The way to the first mission is followed by script, so a lesson on the way that can't be
        // done by following the hands stops the test here.
        client.Play("follow until Mission_01\nwait 1s");

        // From here on the player asks for the way, and nothing is forced.
        client.Play("follow until Build_Tower_02");
        // The quest that ends this stretch asks for a second tower, so two must stand. With the
        // lessons over, no button may have stayed locked.
        Assert.Equal(2, client.Core.GetEntitiesWithBuildingTemplate(BuildingClass.Tower).Count);
        Assert.DoesNotContain(client.Contexts.Button.GetEntities(), control => control.IsUILocked);

        // A tap beside the way says that he has changed his mind.
        client.Play("wait 1s\ntap \"HUD_Day.Quest.Close_Button.button\"\nwait 1s");
        // Takes whichever open quest the group lists last. The test needs one that isn't
        // completed, and which one it is makes no difference.
        var daily = client
            .Meta.GetGroup(MetaMatcher.AllOf(MetaMatcher.Quest).NoneOf(MetaMatcher.QuestCompleted))
            .Last();
        client.Act(action => action.AddStartQuestTutorialAction(daily.Quest.QuestId));
        Assert.True(daily.IsGuideQuest);
        // The point is given in screen coordinates and not as a control, so the tap lands beside
        // the marked way. The flag was true just before, and its fall is what shows the way as
        // given up.
        client.Play("tap 420,420\nwait 0.5s");
        Assert.False(daily.IsGuideQuest);
    }

    /// <summary>
    /// The flag stands in for a welcome that is still open. While it is up, a lesson stays unshown
    /// and a way that is asked for leads to the welcome button first. Once it falls, the same
    /// lesson must come up by itself.
    /// </summary>
    [Fact]
    public void ALessonBeginsOnceTheNewcomerHasBeenWelcomed()
    {
        client.UI.IsNewSurvivorRewardUI = true;
        var lesson = client.UI.CreateEntity();
        lesson.AddTutorialGuide("Hint_None", "");
        // The lesson is tied to the menu of the day's HUD, which is in view, so its own condition
        // is met and the flag set above is what holds it back.
        lesson.AddTutorialGuideActiveOnMenuActive(client.UI.HUD_DayEntity!.UIMenuConfig.MenuConfig);
        client.Wait(2);
        Assert.Null(client.UI.TutorialGuideDisplayedEntity);

        // Whoever asks for the way meanwhile sees what comes first.
        client.Play("guide");
        // The way to the first field would normally begin at the shop. That the next control is
        // the welcome button shows that the welcome goes before the quest that was asked for.
        AskFor("Build_Plant_01");
        Assert.Equal("HUD_Day.Notices.Welcome.Welcome_Button.button", NextControl);

        client.UI.IsNewSurvivorRewardUI = false;
        // No assertion follows, so the end of the test rests on this call: the lesson has to be
        // displayed within the limit of 2.
        client.RunUntil(() => client.UI.TutorialGuideDisplayedEntity is not null, 2);
    }

    /// <summary>His first lesson is open on the third day, since nothing is locked while the card waits.</summary>
    [Fact]
    public void NothingIsLockedWhileANewcomerWaitsAndTheHandsLeadToHimFirst()
    {
        // The offer is left out before the restart, as the other users of this call do too, so
        // that no offer opens over the buttons that are tapped below.
        ClientScript.LeaveOutOffer();
        // Days are counted from 0, so number 2 is the third day.
        client.RestartWith(village => village.day!.number = 2);
        var odell = client.Core.GetEntityWithSurvivor(Acting.Odell);
        // Puts the waiting survivor's card into the UI by hand, which spares the test from playing
        // up to the point where he arrives.
        client.UI.CreateEntity().AddSurvivorUnlock(odell.ActiveSurvivor.Value, odell.id, true, new(), 0);
        client.Play("guide\nwait 1s\ntap HUD_Day.Element_Content.Bottom_Left.Shop_Button.button\nwait 1s");
        Assert.DoesNotContain(client.Contexts.Button.GetEntities(), control => control.IsUILocked);

        // The shop is closed again before the map is tried. From inside the map the hand must
        // first lead out through its close button, and after that to the welcome.
        client.Play("tap ShopMenu.Button_Close.button\nwait gone ShopMenu");
        client.Play("tap HUD_Day.Element_Content.Bottom_Right.Map_Button.button\nwait 1s");
        Assert.Equal("Worldmap.Button_Close.button", NextControl);

        client.Play("tap Worldmap.Button_Close.button\nwait 1s");
        Assert.Equal("HUD_Day.Notices.Welcome.Welcome_Button.button", NextControl);
    }

    /// <summary>
    /// The field is already in the save, so its quest is fulfilled without anybody having been led
    /// to it. The guide must then keep quiet, since the player has nothing left to be told.
    /// </summary>
    [Fact]
    public void AQuestThatWaitsForItsRewardIsSpokenOfOnce()
    {
        client.RestartWith(village => village.Put("Plant_00", new(23, 16)));
        // The second restart sets the switch from its callback instead of by the script word
        // afterwards, so the guidance is on from the start and meets the finished quest in its
        // first frames.
        client.Restart(() => EngineHost.Current.Service<GuidanceSwitch>().IsOn = true);
        client.Wait(2);
        Assert.True(client.Meta.GetEntityWithQuestTemplateId(new("json/quests/Quest_Build_Plant_01")).IsQuestCompleted);
        Assert.Null(client.UI.TutorialGuideDisplayedEntity);
    }

    /// <summary>
    /// Other texts may have to wait for a menu to close. The closing words of a quest are expected
    /// while the shop is open, and they mustn't close it.
    /// </summary>
    [Fact]
    public void AClosingSentenceIsSaidWhileTheShopIsOpen()
    {
        client.Play("guide\nopen ShopMenu\nwait 1s");
        var quest = client.Meta.GetEntityWithQuestTemplateId(new("json/quests/Quest_Build_Plant_01"));

        // The quest is finished by hand, flag and progress together, so no field has to be built.
        // Two frames are then enough for the guide to react.
        quest.IsQuestCompleted = true;
        quest.ReplaceQuestProgress(1, 1);
        client.Run(2);

        // Looks through the active texts, not just the displayed one, and recognises the right one
        // by the finish string from the quest's own balance values.
        Assert.Contains(client.UI.GetGroup(UIMatcher.TutorialGuideActive), guide =>
            guide.TutorialGuide.LocaText == quest.QuestBalanceValues.Value.guideFinishString
        );
        Assert.True(client.UI.HasShopMenu);
    }

    /// <summary>How many can build isn't known until some frames after the start.</summary>
    [Fact]
    public void AfterARestartAtNightNobodyIsCalledBusy()
    {
        // Twenty minutes carry the village from the start of a day into its evening, from where
        // the night can begin. The other tests of evenings and nights use the same skip.
        client.Skip(TimeSpan.FromMinutes(20));
        client.StartNight();
        client.Restart(() => EngineHost.Current.Service<GuidanceSwitch>().IsOn = true);
        client.Wait(2);
        // Rules out this one sentence. Another text, or none, is fine, because the test is about
        // the builders being counted too early.
        Assert.NotEqual("Guide_WaitForBuilder", WordsOfTheGuide);
    }

    /// <summary>Who starts the game in a night wins it before he hears that he should.</summary>
    [Fact]
    public void NobodyIsAskedForWhatIsDone()
    {
        // The lesson made below borrows the start string of this quest. That string is what links
        // the two, so any quest with a template will do.
        var quest = client.Meta.GetGroup(MetaMatcher.QuestTemplateId).First();
        client.UI.IsNewSurvivorRewardUI = true;
        var lesson = client.UI.CreateEntity();
        lesson.AddTutorialGuide(client.Balance.GetQuest(quest.QuestTemplateId.Value).guideStartString, "");
        lesson.AddTutorialGuideActiveOnMenuActive(client.UI.HUD_DayEntity!.UIMenuConfig.MenuConfig);
        client.Run(2);
        // The lesson must have outlived two frames on its own. Without this check the empty group
        // at the end could come from a lesson that had vanished for another reason.
        Assert.True(lesson.HasTutorialGuide);

        quest.IsQuestCompleted = true;
        client.Run(2);

        Assert.Empty(client.UI.GetGroup(UIMatcher.TutorialGuide));
    }

    /// <summary>A tap that was meant for something else doesn't take away a text that has just come up.</summary>
    [Fact]
    public void TheGuideSpeaksAfterAGainedLevelAndIsHeard()
    {
        // An open rank menu holds a text back. The text is created while the menu is open, and a
        // full second passes without it being displayed.
        client.Play("open Rank_Menu");
        client.UI.CreateEntity().AddTutorialGuide("Hint_None", "");
        client.Wait(1);
        Assert.Null(client.UI.TutorialGuideDisplayedEntity);

        // The level's reward is still on its way, which takes a busy computer some frames, however long they are.
        client.Play("close Rank_Menu");
        // Run counts frames and Wait counts seconds. At one frame a second, three frames last
        // about three seconds, and the text must still be missing. A delay measured in seconds
        // would be over by then, so the delay has to be counted in frames.
        client.SetFrameRate(1);
        client.Run(3);
        Assert.Null(client.UI.TutorialGuideDisplayedEntity);

        client.SetFrameRate(30);
        client.RunUntil(() => client.UI.TutorialGuideDisplayedEntity is not null);
        // The first tap comes as soon as the text is displayed and must leave it standing. The
        // second comes more than half a second later and must take it away, so the text has a
        // short time in which taps don't count.
        client.Play("tap 640,300\nwait 0.2s");
        Assert.NotNull(client.UI.TutorialGuideDisplayedEntity);

        client.Play("wait 0.5s\ntap 640,300\nwait 0.2s");
        Assert.Null(client.UI.TutorialGuideDisplayedEntity);

        // Escape does the same, and asks nothing.
        client.UI.CreateEntity().AddTutorialGuide("Hint_None", "");
        client.Play("wait 1s\nkey Escape\nwait 0.5s");
        Assert.Null(client.UI.TutorialGuideDisplayedEntity);
        // Without a text on the screen, Escape can bring up the question whether to quit. Here the
        // key is used up by the text, so that question mustn't appear as well.
        Assert.False(client.UI.HasApplicationQuit_PopUp);
    }

    /// <summary>What Mara has learned is known a moment after the press, so her thanks wait for that.</summary>
    [Fact]
    public void TheGuideSpeaksAfterWhatASurvivorHasLearned()
    {
        TemplateId mara = new("json/survivors/Survivor_Mara");
        // The experience is written into the save so that Mara can rise a level at once, without a
        // fight.
        client.RestartWith((player, _) => player.survivor.survivors[mara].level.experience = 50);
        client.Services.MenuService.OpenSurvivorInfoMenu(client.Meta.GetEntityWithSurvivorTemplate(mara).id);
        client.Run(12);
        client.UI.CreateEntity().AddTutorialGuide("Hint_None", "");
        // The action is sent directly and not by pressing the button. The level screen follows a
        // little later, which is why the test runs until it is there before it begins to measure
        // the second of silence.
        client.Act(action => action.AddLevelUpSurvivorMessageAction(mara, false, false));
        client.RunUntil(() => client.UI.IsLevelUpSurvivorScreen);
        client.Wait(1);
        Assert.Null(client.UI.TutorialGuideDisplayedEntity);
    }

    /// <summary>Ines carries an even better weapon, and keeps it.</summary>
    [Fact]
    public void TheHandsLeadToABetterWeaponOnce()
    {
        // Sets up two weapons that nobody else needs to find: number 3, better by template and
        // carried by nobody, and number 4, a weaker template upgraded to level 10 in the hands of
        // Ines. The hand should therefore lead to number 3 for Mara, and leave Ines alone.
        client.RestartWith(
            (player, _) =>
            {
                player.ComeTo("Build_Tower_02");
                player.weapon.weapons.Add(new(3), new() { templateId = new("json/weapons/pistol_2") });

                var (people, ines) = (player.survivor.survivors, new TemplateId("json/survivors/Survivor_Ines"));
                // Ines starts as a copy of Mara, and a deep one, so that giving her another weapon
                // in the next line doesn't change Mara's entry. The link is then written on both
                // sides, in her entry and in the weapon's, so that the save agrees with itself.
                people[ines] = Json.Copy(people[new("json/survivors/Survivor_Mara")]);
                people[ines].equippedWeaponId = new(4);
                player.weapon.weapons.Add(
                    new(4),
                    new()
                    {
                        templateId = new("json/weapons/pistol_1"),
                        upgradeLevel = 10,
                        equippedBySurvivorTemplate = ines,
                    }
                );
            }
        );

        MetaEntity Weapon(int id) => client.Meta.GetEntityWithWeapon(new(id));
        // Checks the premise: if the balance changed so that number 3 beat number 4, Ines would
        // have a use for it too and the result below would mean something else.
        Assert.True(Weapon(4).MetaPowerRating.Value > Weapon(3).MetaPowerRating.Value);

        // A weapon can be the prize of a night. The hand comes in the morning.
        client.StartNight();
        client.StartFight();
        client.WinFight();
        client.Play("guide\nwait 1s");
        client.LeaveNightResult();
        client.RunUntil(() => client.Core.IsDay);
        client.Wait(2);
        client.Play("tap 420,420\nwait 1s\ntap 420,420\nwait 1s");
        // The goal is read before the hands are followed, so that a lesson that never starts is
        // told apart from one that leads to the wrong weapon.
        Assert.Equal(StateGroupType.EquipWeapon, GoalOfTheHands());
        client.Play("follow until Weapon_Equip_01");

        var mara = client.Core.GetEntityWithSurvivor(Acting.Mara).ActiveSurvivor.Value;
        Assert.Equal(mara, Weapon(3).EquippedBy.Value);
        // The default is false, so true can only come from a stored setting. It is what keeps the
        // lesson from being given a second time.
        Assert.True(client.Services.PlayerSettingsService.Get(ClientLessons.WeaponEquipped, false));
    }

    /// <summary>Old saves meet the lessons with an empty purse.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void APlayerWhoCanPayForNothingIsNeverShutIn(bool isEvening)
    {
        // One client goes through three lessons, and each round restarts it with a save of its
        // own. The purse, the stores and the skips of time are emptied after ComeTo has put the
        // player at the lesson, so nothing can be paid for in any way.
        foreach (var lesson in new[] { "Build_Plant_01", "Build_Lumbermill_01", "Night_Win_01" })
        {
            client.RestartWith(
                (player, village) =>
                {
                    player.ComeTo(lesson);
                    (player.currency, village.resource, player.energy.timeSkip.amount) = (new(), new(), 0);
                }
            );
            if (isEvening)
                client.Skip(TimeSpan.FromMinutes(20));
            client.Play("guide\nwait 2s");

            // A lock on the other buttons would trap a player who can't afford the one that is
            // left open, so none may be locked, by day or in the evening.
            Assert.DoesNotContain(client.Contexts.Button.GetEntities(), control => control.IsUILocked);
        }
    }

    /// <summary>
    /// Follows the order of priorities in two villages. In the first, finished work comes before a
    /// ripe harvest. In the second it is evening, the mission that is asked for can't start before
    /// morning, and the way has to end at the night.
    /// </summary>
    [Fact]
    public void TheHarvestComesBeforeTheNightAndTheNightBeforeAMissionThatMustWait()
    {
        client.Play("guide\nfollow until Build_Lumbermill_01\nwait 2s");
        // While the field was made, somebody has dug a cellar.
        Assert.Equal(StateGroupType.FinishConstruction, GoalOfTheHands());
        // The first two steps collect the finished work. After that the harvest has moved up to be
        // the next goal.
        client.Play("follow step\nwait 1s\nfollow step\nwait 1s");
        Assert.Equal(StateGroupType.HarvestBuilding, GoalOfTheHands());

        // The night of the save can be read only inside the callback, so it is kept in a local
        // that the callback fills and the last assertion reads.
        var (balance, tonight) = (client.Balance, TemplateId.Empty);
        client.RestartWith(
            (player, village) =>
            {
                player.ComeTo("Mission_01");
                village.day!.number = 1;
                // Index 1 matches the day number set in the line above, so this is the night that
                // follows the day on which the village is opened.
                tonight = balance.GetStory(village.days).days[1].night;
            }
        );
        client.Skip(TimeSpan.FromMinutes(20));
        client.Play("guide\nwait 2s");
        // Mara asks for a mission in the morning, when somebody can go.
        Assert.Null(client.UI.TutorialGuideDisplayedEntity);
        AskFor("Mission_01");
        // The loop stops at the goal or after 20 rounds, and the assertion behind it tells the two
        // apart. Loops of this kind keep a way that goes round in circles from running forever.
        for (var step = 0; step < 20 && GoalOfTheHands() != StateGroupType.StartNight; step++)
            client.Play("wait 1s\nfollow step");
        Assert.Equal(StateGroupType.StartNight, GoalOfTheHands());
        // The type alone would fit any night. The object of the goal has to be the one read from
        // the story.
        Assert.Equal(tonight, client.Contexts.UIState.TargetTransitionEntity!.StateGroup.GroupObject);
    }

    /// <summary>The ground would slide away under the next press.</summary>
    [Theory]
    [InlineData("Night_Win_01", 3, false)]
    [InlineData("Harvest_40", 3, false)] // what he has asked for
    [InlineData("Night_Win_01", 10, true)] // off the screen
    public void TheViewMovesToAHarvestOnlyIfItCannotBePressed(string quest, float aside, bool moves)
    {
        // At the zoom that the helper sets, a field 3 units aside is still on the screen and one
        // 10 units aside isn't. That difference decides whether the view has to move.
        LookBesideARipeField(quest, aside);
        var before = Camera.Main!.Transform.Position;

        client.Play("guide");
        AskFor(quest);
        client.Wait(2);

        Assert.Equal(StateGroupType.HarvestBuilding, GoalOfTheHands());
        // The position was noted before the guidance was switched on, so the comparison catches a
        // move at any time since then, even a small one.
        Assert.Equal(moves, Camera.Main.Transform.Position != before);
    }

    /// <summary>A press on a survivor's card sends the view after him.</summary>
    [Fact]
    public void TheViewComesBackWhenItHasLeftTheHandBehind()
    {
        LookBesideARipeField("Harvest_40", 0);
        client.Play("guide");
        AskFor("Harvest_40");
        var before = Camera.Main!.Transform.Position;
        // Starts the same kind of glide that a press on a card does, 20 units to the right, while
        // the hand is pointing at the field.
        Singletons.Camera.LerpToTarget(new(before.X + 20, before.Y), smoothDamp: 1.5f);

        client.Wait(8);

        // A press point exists when the control can be hit on the screen. That says more than the
        // camera's position would, since the view needn't return to the exact spot.
        Assert.NotNull(ControlIds.PressPoint(ControlIds.Find(CreateHarvestBuildingTransitionsSystem.Control)!));
    }

    [Fact]
    public void WhoeverLooksElsewhereGetsTheViewBackAfterTenIdleSeconds()
    {
        LookBesideARipeField("Harvest_40", 0);
        client.Play("guide");
        AskFor("Harvest_40");
        client.Wait(2);

        // The view is set aside directly and not by a glide, so nothing but idleness can bring it
        // back. After 6 seconds it must not have moved, and after 6 + 8 = 14 seconds, past the
        // ten, the field must be within reach again.
        Camera.Main!.Transform.Position += new System.Numerics.Vector3(15, 0, 0);
        var elsewhere = Camera.Main.Transform.Position;
        client.Wait(6);
        Assert.Equal(elsewhere, Camera.Main.Transform.Position);

        client.Wait(8);
        Assert.NotNull(ControlIds.PressPoint(ControlIds.Find(CreateHarvestBuildingTransitionsSystem.Control)!));
    }

    /// <summary>Near its goal, the sun would only be moved by less than a drag takes.</summary>
    [Theory]
    [InlineData(8, true)]
    [InlineData(3, false)] // over before it could be skipped
    public void TheHandAsksForADragThatOffersToSkipTheWait(int seconds, bool asks)
    {
        // With more wood, somebody would build something else first.
        client.RestartWith((_, village) => village.resource = new() { wood = 40 });
        client.BuildField(new(23, 16), Acting.Mara);
        client.Play("guide\nwait 1s\nfollow step\nwait 1s");
        Assert.Equal(StateGroupType.TimeSkipConstruction, GoalOfTheHands());

        // Moves the clock to shortly before the end of the work. With 8 that is 120 * 8 = 960
        // seconds of game time before it, with 3 it is 360. The first leaves a wait worth
        // skipping, the second doesn't.
        client.SkipTo(client.Building("Plant").Construction.BuildEndTime.AddSeconds(-120 * seconds));
        client.Wait(0.5f);
        Assert.Equal(asks, client.UI.GetGroup(UIMatcher.TutorialDragHandTarget).count > 0);
        client.Play("follow step");
        // Following the step opens the offer to skip just where the hand had asked for the drag.
        // In the other case there was nothing to follow, and so no window comes up.
        Assert.Equal(asks, client.UI.HasTimeSkipPopup);
    }

    /// <summary>The offer goes exactly as far as the hand, but the two are worked out in different ways.</summary>
    [Fact]
    public void AfterTheDragThatItHasAskedForTheHandShowsTheSkip()
    {
        client.RestartWith(village =>
        {
            (village.day!.number, village.day.gameTimeOffset) = (2, 216000);
            village.resource = new() { wood = 40 };
        });
        client.BuildField(new(23, 16), Acting.Mara);
        client.Play("guide\nwait 1s\nfollow step\nwait 1s\nfollow step\nwait 1s");
        // The drag that the hand asked for must end where the game offers the skip. If the two
        // calculations differed, the drag would fall short or go past, and the window or the hand
        // in it would be missing.
        Assert.True(client.UI.HasTimeSkipPopup);
        Assert.Single(client.UI.GetGroup(UIMatcher.TutorialClickHandTarget));

        // Once the offer is refused, the work is still unfinished, so the hand has to come back
        // and ask for the drag again.
        client.Play("key Escape\nwait 1s");
        Assert.Single(client.UI.GetGroup(UIMatcher.TutorialDragHandTarget));
    }

    /// <summary>
    /// The tap on the end of the day opens the same window that the way to the builder's work would
    /// open, but for a longer skip. A hand in it would have the player give the whole day away, so
    /// none may be shown.
    /// </summary>
    [Fact]
    public void WhoeverIsAskedToSkipTheWorkOfABuilderIsNotAskedToSkipTheDay()
    {
        client.BuildField(new(23, 16), Acting.Mara);
        client.Play("guide\nwait 1s\nfollow step\nwait 1s\ntap HUD_Day.TimeBar.Skip_To_End_Button.button\nwait 1s");
        Assert.True(client.UI.HasTimeSkipPopup);
        Assert.Empty(client.UI.GetGroup(UIMatcher.TutorialClickHandTarget));
    }

    /// <summary>The food that he has gathered has no room, and so its way would lead back into the night.</summary>
    [Fact]
    public void AHarvestWithoutRoomDoesNotKeepANewcomerFromHisFirstNight()
    {
        // The limit of the stores is read before the restart and used inside it. The village gets
        // just as much food as it can hold and nothing else.
        var full = client.Core.MaxVillageStorageIncome.Value.resource;
        client.RestartWith(
            (player, village) =>
            {
                player.ComeTo("Night_Win_01");
                village.Put("Mushroom_00", new(14, 14));
                village.resource = new() { food = full.food };
            }
        );
        var mushroom = client
            .Core.GetEntitiesWithBuildingTemplate(BuildingClass.Mushroom01)
            .First()
            .BuildingTemplate.BuildingId;
        // Odell gathers the mushroom during the skip, so by the evening his food is ready and has
        // nowhere to go. The hands must pass it by and begin the night.
        client.Send(command => command.AddStartGatherResourceCommand(Acting.Odell, mushroom, client.Now));
        client.Skip(TimeSpan.FromMinutes(20));
        client.Play("guide\nwait 2s");
        Assert.Equal(StateGroupType.StartNight, GoalOfTheHands());
    }

    [Fact]
    public void NothingIsLockedWhileTheCardThatALessonAsksForIsOutOfSight()
    {
        client.Play("guide\nwait 1s\nfollow step\nwait 1s");
        // The lock has to be seen first. Otherwise its absence after the drags would prove
        // nothing.
        Assert.Contains(client.Contexts.Button.GetEntities(), control => control.IsUILocked);

        // Two drags to the left push the row of cards along until the one that the lesson asks for
        // has left the screen. The player couldn't press it then, so the other buttons must be
        // free.
        client.Play("drag 900,450 to 200,450 in 0.5\nwait 0.5s\ndrag 900,450 to 200,450 in 0.5\nwait 1s");
        Assert.DoesNotContain(client.Contexts.Button.GetEntities(), control => control.IsUILocked);
    }

    /// <summary>Beside it lie others, on which the hand can seem to rest.</summary>
    [Fact]
    public void TheButtonThatTheHandMeansPulses()
    {
        // The button is looked up once and kept, so both checks read the same object, also after
        // the step has led on into the shop.
        var shop = ControlIds.Find("HUD_Day.Element_Content.Bottom_Left.Shop_Button.button")!.Get<Button>()!;
        client.Play("guide\nwait 1s");
        Assert.True(shop.IsGuided);

        client.Play("follow step\nwait 1s");
        Assert.False(shop.IsGuided);
    }

    /// <summary>While the first field is made, the hand has him build something else. The field comes first again.</summary>
    [Fact]
    public void TheHandLeadsOutOfAWindowIntoWhichItHasLed()
    {
        client.Play("guide");
        // Goes on until some work is under way and the shop is open at once, which is the moment
        // at which the hand has led the player in to buy something else. The limit of 10 steps
        // keeps the loop from running on without end.
        for (
            var step = 0;
            step < 10 && !(client.Core.GetGroup(CoreMatcher.Construction).count > 0 && client.UI.HasShopMenu);
            step++
        )
            client.Play("wait 1s\nfollow step");
        // Finishes the field while the shop is still open. The goal then lies outside the window,
        // so the next press must be its close button, shown by a single hand.
        client.SkipTo(client.Building("Plant").Construction.BuildEndTime);
        client.Wait(1);

        Assert.Equal(StateGroupType.FinishConstruction, GoalOfTheHands());
        Assert.Equal("ShopMenu.Button_Close.button", NextControl);
        Assert.Single(client.UI.GetGroup(UIMatcher.TutorialClickHandTarget));
    }

    /// <summary>None of them is on the way to the shop. In the last one the hand once asked to buy.</summary>
    [Theory]
    [InlineData("HUD_Day.Element_Content.Bottom_Right.Mission_Button.button")]
    [InlineData("HUD_Day.Element_Content.Top_Right.PopUp_Button.button")]
    [InlineData("HUD_Day.TimeBar.Skip_To_End_Button.button")]
    [InlineData("Hud_Day.Element_Content.Top Left.Resources_Overview.Primary_Resources.Builder_Tool.Add_Button.button")]
    public void NoHandIsShownInAWindowThatThePlayerHasOpenedHimself(string button)
    {
        client.RestartWith(
            (player, village) =>
            {
                player.ComeTo("Build_Cellar_01");
                village.Offer("Scout");
                village.resource = new() { wood = 200 };
            }
        );
        client.Play("guide");
        AskFor("Build_Cellar_01");
        // The id is put in quotes because one of the rows contains a space, and the script would
        // otherwise cut it there.
        client.Play($"wait 1s\ntap \"{button}\"\nwait 1s");
        Assert.Empty(client.UI.GetGroup(UIMatcher.TutorialClickHandTarget));

        // The way is held back and not given up: as soon as the window is closed, the hand is at
        // the shop button again without a new request.
        client.Play("key Escape\nwait 1s");
        Assert.Equal("HUD_Day.Element_Content.Bottom_Left.Shop_Button.button", NextControl);
    }

    /// <summary>He can win the weapon there.</summary>
    [Fact]
    public void TheLessonOfABetterWeaponCallsNobodyOutOfTheMissions()
    {
        client.RestartWith(
            (player, village) =>
            {
                player.ComeTo("Build_Tower_02");
                player.weapon.weapons.Add(new(3), new() { templateId = new("json/weapons/pistol_2") });
                village.Offer("Scout");
            }
        );
        // The guidance is switched on when the mission menu is already open. The goal may be set,
        // but neither a hand nor a lock may disturb the player until he has left the menu.
        client.Play("tap HUD_Day.Element_Content.Bottom_Right.Mission_Button.button\nwait 1s\nguide\nwait 1s");
        Assert.Equal(StateGroupType.EquipWeapon, GoalOfTheHands());
        Assert.Empty(client.UI.GetGroup(UIMatcher.TutorialClickHandTarget));
        Assert.DoesNotContain(client.Contexts.Button.GetEntities(), control => control.IsUILocked);

        client.Play("tap MissionMenu.Button_Close.button\nwait 1s\nfollow step\nwait 1s");
        Assert.Single(client.UI.GetGroup(UIMatcher.TutorialClickHandTarget));
    }

    [Fact]
    public void WhatThePlayerWasPlacingBeforeALessonCanBeDropped()
    {
        // The purchase is begun before the guidance, so the lesson starts on top of a building
        // that is being placed. Its cancel button has to stay usable, or the player could neither
        // place the building nor be rid of it.
        client.Send(command =>
            command.AddStartBuildingPurchaseCommand(new("json/buildings/Building_Lumbermill_00"), new(14, 14))
        );
        client.Play("guide\nwait 2s\ntap BuildingPrototypeUI.SurvivorSpotBone.Button_Layout.CancelButton.button");
        client.Wait(0.5f);
        Assert.False(client.UI.HasPurchaseBuildingInfo);

        // The lesson still holds after the building has been dropped: the map button does as
        // little as before.
        client.Play("tap HUD_Day.Element_Content.Bottom_Right.Map_Button.button\nwait 1s");
        Assert.Null(client.UI.NightMenuEntity);
    }

    /// <summary>The hand asks to confirm the place as it is, wherever the player has looked before.</summary>
    [Fact]
    public void ABuildingThatTheHandsAskForIsProposedBesideTheHouse()
    {
        // The drags carry the view well away from the house before the guidance begins, so a place
        // chosen by the middle of the screen would be far from it.
        client.Play("drag 300,300 to 1000,420 in 0.4\nwait 0.5s\ndrag 300,300 to 1000,420 in 0.4\nwait 1s\nguide");
        client.Play("wait 1.5s\nfollow step\nwait 1s\nfollow step\nwait 1s");

        var field = client.Core.GetEntityWithId(client.UI.PurchaseBuildingInfo.BuildingEntityId)!;
        var house = client.Core.MainTargetEntity!;
        // Widens the house's footprint by one cell on each side. A house at 10, 10 with a size of
        // 4 by 4 becomes 9, 9 with 6 by 6. A field that overlaps this frame touches the house, at
        // least at a corner.
        var around = new Footprint(house.GridPosition.Value - Int2.One, house.GridSize.Value + Int2.One * 2);
        Assert.True(PlacementRules.Overlap(around, new(field.GridPosition.Value, field.GridSize.Value)));
    }

    /// <summary>
    /// Two quests can begin with the same step, and harvests become ready all day, also while the player is in the shop.
    /// </summary>
    [Fact]
    public void TheHandsStayOnTheWayThatWasAskedForLast()
    {
        client.RestartWith(
            (player, village) =>
            {
                player.ComeTo("Night_05");
                // The second quest is a copy of the first with another template. The assignment
                // inside Add gives it the same id as its key in the list.
                var later = Json.Copy(player.quest.quests.Values.First());
                later.currentQuest = new("json/quests/Quest_Night_10");
                player.quest.quests.Add(later.questId = new(60), later);
                village.Put("Plant_00", new(23, 16));
                village.resource = new() { wood = 200, food = 20 };
            }
        );
        client.Play("guide");
        WaitForAHarvest();

        // Changes to the later quest, back to the first and then asks for that one again. The
        // second request for the same way must keep it, and not switch it off.
        foreach (var night in new[] { "Night_10", "Night_05", "Night_05" })
        {
            var quest = client.Meta.GetEntityWithQuestTemplateId(new($"json/quests/Quest_{night}"));
            client.Act(action => action.AddStartQuestTutorialAction(quest.Quest.QuestId));
            client.Wait(0.5f);
            Assert.True(quest.IsGuideQuest);
            Assert.Equal(StateGroupType.HarvestBuilding, GoalOfTheHands());
        }

        // Three steps bring in the harvest and lead into the shop. Another harvest then ripens
        // behind the window, and the goal must stay with the purchase.
        client.Play("follow step\nwait 1s\nfollow step\nwait 1s\nfollow step\nwait ShopMenu");
        WaitForAHarvest();
        client.Wait(0.5f);
        Assert.Equal(StateGroupType.BuildingShopItem, GoalOfTheHands());

        void WaitForAHarvest() =>
            client.RunUntil(() => client.Core.GetGroup(CoreMatcher.GrowingFinished).count > 0, 60);
    }

    /// <summary>
    /// Two harvests are ripe and the stores are empty. The goal has to be the mill and not the
    /// field, so the choice depends on what the upgrade still lacks.
    /// </summary>
    [Fact]
    public void BeforeSomethingTooDearTheHandsLeadOnlyToHarvestsThatHelpToPayForIt()
    {
        client.RestartWith(
            (player, village) =>
            {
                player.ComeTo("Upgrade_Main_02");
                village.Put("Plant_00", new(23, 16));
                village.Put("Lumbermill_00", new(23, 22));
                village.resource = new();
            }
        );
        client.Play("guide");
        client.RunUntil(() => client.Core.GetGroup(CoreMatcher.GrowingFinished).count == 2, 60);

        AskFor("Upgrade_Main_02");
        client.Wait(0.5f);
        Assert.Equal(
            client.Building("Lumbermill").BuildingTemplate.BuildingId,
            client.Contexts.UIState.TargetTransitionEntity!.StateGroup.GroupObject
        );

        // What is still missing grows by itself, so he isn't told to buy it. Meanwhile his people fell trees.
        client.Play("follow step");
        client.RunUntil(() => client.UI.TutorialGuideDisplayedEntity is not null);
        Assert.Equal("Guide_TooDear", client.UI.TutorialGuideDisplayedEntity!.TutorialGuide.LocaText);
        Assert.Equal(StateGroupType.GatherBuilding, GoalOfTheHands());
        // Follows the hands until they have nothing more to show. Both survivors are then felling
        // trees, and with nobody free there must be no goal.
        for (var step = 0; step < 16 && GoalOfTheHands() is not null; step++)
            client.Play("follow step\nwait 1s");
        Assert.Equal(2, client.Core.GetGroup(CoreMatcher.BeingGathered).count);
        Assert.Null(GoalOfTheHands());
    }

    /// <summary>Otherwise the hand would pull the sun into the night, and the day would be gone.</summary>
    [Fact]
    public void WorkOfTheEveningBeforeIsSkippedToItsEndOnly()
    {
        // The field is begun in the evening, so its work reaches over the night into the next day.
        // That leaves a short rest of work in the morning, which is what the slider should skip.
        client.Skip(TimeSpan.FromMinutes(20));
        client.BuildField(new(23, 16), Acting.Mara);
        client.Wait(1);
        client.StartNight();
        client.StartFight();
        client.WinFight();
        client.LeaveNightResult();
        client.RunUntil(() => client.Core.IsDay);
        client.Wait(2);

        var slide = client
            .Contexts.UIState.GetEntitiesWithStateGroup(StateGroupType.TimeSkipConstruction)
            .Single(step => step.HasTransitionSliderAction);
        // The end goal is where the hand lets go of the sun. The rest of the work is short, so the
        // value has to stay in the lower half, far from the evening.
        Assert.InRange(slide.TransitionSliderAction.EndGoal, 0, 0.5f);
    }

    /// <summary>He can pay for all traps that he may have, and has food for days.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void InTheEveningTrapsButNoHarvestLieOnTheWayIntoTheNight(int day)
    {
        ClientScript.LeaveOutOffer();
        client.RestartWith(
            (player, village) =>
            {
                player.ComeTo("Night_10");
                village.day!.number = day;
                village.Put("Plant_00", new(23, 16));
                village.resource = new()
                {
                    wood = 200,
                    food = 100,
                    ammo = 50,
                };
            }
        );
        client.Skip(TimeSpan.FromMinutes(20));
        client.Play("guide");
        // Counted before the way is asked for, so the difference at the end is what the hands have
        // had him build: four traps and nothing besides.
        var before = CountOfBuildings();

        AskFor("Night_10");
        for (var step = 0; step < 40 && GoalOfTheHands() != StateGroupType.StartNight; step++)
            client.Play("wait 1s\nfollow step");

        Assert.Equal(StateGroupType.StartNight, GoalOfTheHands());
        Assert.Equal(before + 4, CountOfBuildings());
        // The field was ripe from the evening on. That it is still ripe shows that the hands have
        // led past it, because he has food enough.
        Assert.True(client.Building("Plant").IsGrowingFinished);
        // Only a lesson would keep him from buying more grenades in the fight.
        Assert.True(client.Core.GetEntityWithConsumable(ConsumableClass.Grenade).IsPurchasable);

        // Reads the group anew at each call, so the same function gives the number before and
        // after.
        int CountOfBuildings() => client.Core.GetGroup(CoreMatcher.PlayerBuildingGroup).count;
    }

    /// <summary>The next harvest pays for a field, but for nothing in a village that has no wood at all.</summary>
    [Theory]
    [InlineData(20, StateGroupType.HarvestBuilding, StateGroupType.BuildingShopItem)]
    [InlineData(0, StateGroupType.TimeSkipToNight, StateGroupType.HarvestBuilding)] // low stores are filled in the evening
    public void BeforeANightTheHandsWaitOnlyForAHarvestThatTheyBuildWith(int wood, params StateGroupType[] way)
    {
        client.RestartWith(
            (player, village) =>
            {
                player.ComeTo("Night_05");
                village.Put("Lumbermill_00", new(23, 22));
                village.resource = new() { wood = wood };
            }
        );
        client.Play("guide");

        AskFor("Night_05");
        // The goals must be reached in the given order, though others may lie between them. The
        // loop stops before it follows the goal it was looking for, so the next round begins by
        // carrying that one out.
        foreach (var goal in way)
        {
            for (var second = 0; second < 60 && GoalOfTheHands() != goal; second++)
                client.Play("follow step\nwait 1s");
            Assert.Equal(goal, GoalOfTheHands());
        }
        Assert.DoesNotContain(client.Log, line => line.Contains("QuestTutorialFailed"));
    }

    [Theory]
    [InlineData("Night_05", StateGroupType.TimeSkipToNight)]
    [InlineData("Upgrade_Main_02", null)] // too dear, so he waits for the mill
    public void FinishedWorkComesBeforeTimePasses(string quest, StateGroupType? before)
    {
        // The village gets exactly the price of the field on top of its food and ammunition. Once
        // the field is paid, there is nothing left to build with, and the hands have no purchase
        // to lead to.
        var field = BuildRules.GetPrice(client.Balance.GetBuilding(new("json/buildings/Building_Plant_00"))).resource;
        client.RestartWith(
            (player, village) =>
            {
                player.ComeTo(quest);
                village.Put("Mushroom_00", new(14, 14));
                village.Put("Lumbermill_00", new(23, 22));
                village.resource = field + new ResourceConfig { food = 90, ammo = 120 };
            }
        );
        client.BuildField(new(23, 16), Acting.Mara);
        var mushroom = client.Building("Mushroom").BuildingTemplate.BuildingId;
        client.Send(command => command.AddStartGatherResourceCommand(Acting.Odell, mushroom, client.Now));
        client.Play("guide");
        AskFor(quest);
        // Both survivors are at work and nothing is finished yet. What the hands show now is the
        // way they would take if no work were about to end.
        Assert.Equal(before, GoalOfTheHands());

        // Collects the two kinds of finished work in whichever order they come. The loop ends when
        // both have been the goal, and the limit of 90 rounds turns a missing one into a failed
        // count.
        var done = new HashSet<StateGroupType?>();
        for (var second = 0; second < 90 && done.Count < 2; second++)
        {
            client.Wait(1);
            if (GoalOfTheHands() is StateGroupType.FinishGather or StateGroupType.FinishConstruction)
                done.Add(GoalOfTheHands());
            client.Play("follow step");
        }
        Assert.Equal(2, done.Count);
    }

    /// <summary>
    /// When the hands get to skipping the wait, there must be two works under way, one for each
    /// survivor. Asking for the skip earlier would leave the second one idle.
    /// </summary>
    [Fact]
    public void WhileTheFirstFieldIsMadeNobodyStandsIdle()
    {
        client.Play("guide");
        for (var step = 0; step < 20 && GoalOfTheHands() != StateGroupType.TimeSkipConstruction; step++)
            client.Play("follow step\nwait 1s");
        Assert.Equal(2, client.Core.GetGroup(CoreMatcher.Construction).count);
    }

    /// <summary>There is nothing in the stores.</summary>
    [Fact]
    public void BeforeTheNightWhoeverHasNothingToBuildFellsATree()
    {
        // A mission is on offer as well, but with empty stores the first goal has to be a tree.
        // The two trees at the end show that both survivors were sent out before time was skipped.
        client.RestartWith(
            (player, village) =>
            {
                player.ComeTo("Night_05");
                village.Offer("Scout");
                village.resource = new();
            }
        );
        client.Play("guide");
        AskFor("Night_05");
        Assert.Equal(StateGroupType.GatherBuilding, GoalOfTheHands());

        for (var step = 0; step < 20 && GoalOfTheHands() != StateGroupType.TimeSkipToNight; step++)
            client.Play("wait 1s\nfollow step");
        Assert.Equal(2, client.Core.GetGroup(CoreMatcher.BeingGathered).count);
    }

    /// <summary>
    /// Opening the map turns the goal from the purchase to the night. By day that means skipping
    /// time first, in the evening the night itself. Closing the map has to bring the purchase back,
    /// so the change lasts as long as the map is open.
    /// </summary>
    [Theory]
    [InlineData(false, StateGroupType.TimeSkipToNight)]
    [InlineData(true, StateGroupType.StartNight)]
    public void WhoeverOpensTheMapOfNightsIsLedIntoHisNight(bool isEvening, StateGroupType night)
    {
        client.RestartWith(
            (player, village) =>
            {
                player.ComeTo("Night_05");
                village.resource = new() { wood = 200 };
            }
        );
        if (isEvening)
            client.Skip(TimeSpan.FromMinutes(20));
        client.Play("guide");
        AskFor("Night_05");
        client.Play("wait 1s\nfollow step");
        Assert.Equal(StateGroupType.BuildingShopItem, GoalOfTheHands());

        client.Play("tap HUD_Day.Element_Content.Bottom_Right.Map_Button.button\nwait 1s");
        Assert.Equal(night, GoalOfTheHands());
        if (isEvening)
        {
            client.Play("tap Worldmap.Prepare_Button.button\nwait 1s");
            Assert.Equal("Night_Preparation.Button_Group.Start_Button.button", NextControl);
            client.Play("tap Night_Preparation.Button_Close.button\nwait 1s");
        }

        client.Play("tap Worldmap.Button_Close.button\nwait 1s");
        Assert.Equal(StateGroupType.BuildingShopItem, GoalOfTheHands());
    }

    /// <summary>Odell alone has enough when the preparation opens. With Mara there is too little.</summary>
    [Fact]
    public void TheHandBuysTheAmmunitionThatTheGuardsNeedNow()
    {
        client.RestartWith(
            (player, village) =>
            {
                player.ComeTo("Night_05");
                // A hungry weapon for everybody and a small store of 20 make the number of guards
                // decide whether the ammunition is enough.
                foreach (var weapon in player.weapon.weapons.Values)
                    weapon.templateId = new("json/weapons/assault_2");
                village.resource = new() { ammo = 20 };
            }
        );
        client.Skip(TimeSpan.FromMinutes(20));
        client.Play("guide");
        AskFor("Night_05");

        // The preparation is closed and opened again between the two guards. A need worked out
        // once, for the first guard, would therefore be out of date when the start is pressed.
        client.Play(
            """
            tap HUD_Day.Element_Content.Bottom_Right.Map_Button.button
            wait 1s
            tap Worldmap.Prepare_Button.button
            wait 1s
            tap NightPreparationAssignableSurvivorView.EventTrigger
            wait 1s
            tap Night_Preparation.Button_Close.button
            wait 1s
            tap Worldmap.Prepare_Button.button
            wait 1s
            tap NightPreparationAssignableSurvivorView.EventTrigger
            wait 1s
            tap Night_Preparation.Button_Group.Start_Button.button
            wait 1s
            """
        );

        Assert.Equal("BuyResources_PopUp.Pannel_Resize.Buy_Button.button", NextControl);
        client.Play("follow step");
        // Buying must be the last thing missing: after that one step the night begins.
        client.RunUntil(() => client.Core.HasNight);
    }

    /// <summary>The way to a quest that asks for several trees would begin a job for which nobody is free.</summary>
    [Fact]
    public void WhileAllBuildersAreBusyTheHandsWaitForFinishedWork()
    {
        client.RestartWith(
            (player, village) =>
            {
                player.ComeTo("Gather_05");
                village.resource = new() { ammo = 50 };
            }
        );
        client.Play("guide");
        AskFor("Gather_05");

        // Follows the hands until the guide says something, which it does when the last free
        // survivor has been given work. The goal is empty then, since a further tree would need
        // somebody to fell it.
        for (var step = 0; step < 12 && client.UI.TutorialGuideDisplayedEntity is null; step++)
            client.Play("follow step\nwait 1s");
        Assert.Equal(2, client.Core.GetGroup(CoreMatcher.BeingGathered).count);
        Assert.Equal("Guide_WaitForBuilder", client.UI.TutorialGuideDisplayedEntity!.TutorialGuide.LocaText);
        Assert.Null(GoalOfTheHands());

        // A hint would have him do something else meanwhile.
        client.Play("wait 1s\nfollow step\nwait 1s");
        // Tries to open the hint directly, with the trigger of the idle timer, which saves waiting
        // for it. It must be refused as long as a way is being waited for.
        client.Services.DynamicTutorialSystemService.TryOpenDynamicTutorialMenu(
            ActionTriggers.FailSafeTimerEnded,
            ActionEntityId.Empty
        );
        Assert.False(client.Services.MenuService.IsDynamicTutorialMenuOpen);
        client.RunUntil(() => GoalOfTheHands() == StateGroupType.FinishGather, 60);
    }

    /// <summary>What the presses have finished would leave the screen, and the next one would hit something else.</summary>
    [Fact]
    public void TheViewMovesToTheNextStepOnceNothingHasBeenPressedForASecond()
    {
        // The transform is kept, not its position, so reading view.Position later gives the
        // current place, while before holds the old one.
        var (states, view) = (client.Contexts.UIState, Camera.Main!.Transform);
        client.Play("tap 640,37");
        var before = view.Position;

        states.SetActiveTransition(
            states.CreateEntity().LookAt(client.Building("Tower").BuildingTemplate.BuildingId),
            false
        );
        // When the first check comes, the step is 1.2 seconds old, but the last tap only 0.6. The
        // view must still be at rest. One more second makes it 1.6 since the tap, and now it has
        // to move.
        client.Play("wait 0.6s\ntap 640,37\nwait 0.6s");
        Assert.Equal(before, view.Position);

        client.Wait(1);
        Assert.NotEqual(before, view.Position);
    }

    /// <summary>
    /// The step that looks at the tower is taken away after two frames, before its second of rest
    /// is over. The step that follows has nothing to look at, so the view mustn't carry out the
    /// move that was left behind.
    /// </summary>
    [Fact]
    public void TheViewStaysWhereAStepWasDoneBeforeItMoved()
    {
        var (states, view) = (client.Contexts.UIState, Camera.Main!.Transform);
        client.Play("tap 640,37");
        var before = view.Position;

        var done = states.CreateEntity().LookAt(client.Building("Tower").BuildingTemplate.BuildingId);
        states.SetActiveTransition(done, false);
        client.Run(2);
        done.RemoveActiveTransition();
        states.SetActiveTransition(states.CreateEntity(), false);
        client.Wait(2);

        Assert.Equal(before, view.Position);
    }

    /// <summary>Its panel has the next thing to press, and may have left the screen with an earlier step.</summary>
    [Fact]
    public void TheViewComesBackToASelectedBuilding()
    {
        var (states, view) = (client.Contexts.UIState, Camera.Main!.Transform);
        var tower = client.Building("Tower");
        // The step set below names a button and no place. The view has to take the place from the
        // selected building, which lies 40 units away from where the camera was put.
        tower.IsSelected = true;
        view.Position += new System.Numerics.Vector3(40, 0, 0);
        client.Run(3);

        states.SetActiveTransition(states.CreateEntity().Click("Upgrade"), false);
        client.Wait(4);

        var place = Camera.Main!.ToScreen(BoardSpace.ToWorld(tower.Transform.Value.Position));
        Assert.True(Screen.SafeArea.Contains(place), $"The tower is at {place}.");
    }

    /// <summary>
    /// No building has this id. The step must leave the camera where it is and not fail or jump to
    /// some default place.
    /// </summary>
    [Fact]
    public void TheViewStaysWhereTheThingToLookAtHasGone()
    {
        var (states, view) = (client.Contexts.UIState, Camera.Main!.Transform.Position);

        states.SetActiveTransition(states.CreateEntity().LookAt(new BuildingId(4711)), false);
        client.Wait(1);

        Assert.Equal(view, Camera.Main.Transform.Position);
    }

    /// <summary>The stores are full, there is no warehouse yet, and no gold.</summary>
    [Theory]
    [InlineData("Upgrade_Main_04", "Guide_StoresTooSmall", StateGroupType.BuildingShopItem)]
    [InlineData("Harvest_40", "Guide_StoresFull", StateGroupType.BuildingShopItem)] // a ripe field isn't "not ripe yet"
    [InlineData("Survivor_Level_01", "Guide_LacksGold", StateGroupType.BuildingShopItem)] // before the night that brings it
    public void WhatStandsBeforeAGoalIsNamedAndDealtWithFirst(string quest, string sentence, StateGroupType step)
    {
        // The farmhouse is replaced by a later one, and the storage of that one is used both as
        // its limit and as the stock. The stores are full to the brim by construction, whatever
        // the balance says.
        var main = new TemplateId("json/buildings/Building_MainBuilding_03");
        var storage = client.Balance.GetBuilding(main).meta.storage;
        client.RestartWith(
            (player, village) =>
            {
                player.ComeTo(quest);
                player.survivor.survivors[new("json/survivors/Survivor_Mara")].level.experience = 50;
                player.currency = new();
                var farmhouse = village.building.buildings[new(1)];
                (farmhouse.templateId, farmhouse.storage, village.resource) = (main, storage, storage);
                village.Put("Lumbermill_00", new(23, 22));
            }
        );
        client.Play("guide");
        // Waits until the mill is ripe, so there is a harvest that finds no room. This is what the
        // second row needs.
        client.RunUntil(() => client.Core.GetGroup(CoreMatcher.GrowingFinished).count > 0, 60);

        AskFor(quest);
        client.RunUntil(() => client.UI.TutorialGuideDisplayedEntity is not null);
        Assert.Equal(sentence, client.UI.TutorialGuideDisplayedEntity!.TutorialGuide.LocaText);
        Assert.Equal(step, GoalOfTheHands());
    }

    /// <summary>Nobody else will be free, and all traps that he may have stand already.</summary>
    [Fact]
    public void WhoeverStandsAtAFelledTreeIsFreedByMakingRoomForIt()
    {
        // Here it is wood alone that has reached the limit, so the felled trees can't be taken in.
        // The eight traps stand in a row from 11 to 18, which rules out making room by building
        // more of them.
        var main = new TemplateId("json/buildings/Building_MainBuilding_01");
        var storage = client.Balance.GetBuilding(main).meta.storage;
        client.RestartWith(
            (player, village) =>
            {
                player.ComeTo("Build_Cellar_01");
                var farmhouse = village.building.buildings[new(1)];
                (farmhouse.templateId, farmhouse.storage) = (main, storage);
                village.resource = new() { wood = storage.wood };
                for (var i = 0; i < 8; i++)
                    village.Put("Spikes_00", new(11 + i, 28));
            }
        );
        // Pairs each survivor with a tree of his own. The trees are copied into a list first,
        // because the commands change entities while the loop is still running.
        foreach (
            var (builder, tree) in new[] { Acting.Mara, Acting.Odell }.Zip(
                client.Core.GetEntitiesWithBuildingTemplate(BuildingClass.Tree01).ToList()
            )
        )
            client.Send(command =>
                command.AddStartGatherResourceCommand(builder, tree.BuildingTemplate.BuildingId, client.Now)
            );
        client.Skip(TimeSpan.FromMinutes(1));
        client.Play("guide");

        AskFor("Build_Cellar_01");
        client.Wait(0.5f);
        Assert.Equal("Guide_StoresFull", WordsOfTheGuide);
        // The upgrade uses up wood and so makes room for the felled tree, which frees its builder.
        // Only then can the goal turn to the purchase that was asked for.
        Assert.Equal(StateGroupType.UpgradeBuilding, GoalOfTheHands());
        for (var step = 0; step < 20 && GoalOfTheHands() != StateGroupType.BuildingShopItem; step++)
            client.Play("follow step\nwait 1s");
        Assert.Equal(StateGroupType.BuildingShopItem, GoalOfTheHands());
    }

    [Fact]
    public void WhoeverIsBackIsWelcomedWhenNobodyElseIsFree()
    {
        client.RestartWith(
            (player, village) =>
            {
                player.ComeTo("Build_Cellar_01");
                village.Offer("Scout");
                village.resource = new() { food = 20, wood = 70 };
            }
        );
        client.Play("guide");
        var mission = client.Core.GetGroup(CoreMatcher.AvailableMission).First();
        // Both survivors leave together, so nobody is at home to build. The guide says so and
        // shows no goal, until the end of the mission becomes the next thing to do.
        client.Act(action => action.AddStartMissionAction(mission.id, Acting.Mara, Acting.Odell, client.Now));

        AskFor("Build_Cellar_01");
        client.RunUntil(() => client.UI.TutorialGuideDisplayedEntity is not null);
        Assert.Equal("Guide_WaitForBuilder", client.UI.TutorialGuideDisplayedEntity!.TutorialGuide.LocaText);
        Assert.Null(GoalOfTheHands());

        client.Play("wait 1s\nfollow step");
        client.RunUntil(() => GoalOfTheHands() == StateGroupType.FinishMission, 240);
    }

    /// <summary>The sign that ends a finished work isn't there until somebody else has taken the work over.</summary>
    [Fact]
    public void TheHandsLeaveOutWorkWhoseBuilderWasHurt()
    {
        client.RestartWith((player, _) => player.ComeTo("Night_05"));
        client.BuildField(new(23, 16), Acting.Mara);
        client.RunUntil(() => client.Building("Plant").IsConstructionFinished, 60);
        client.Play("guide");
        AskFor("Night_05");
        Assert.Equal(StateGroupType.FinishConstruction, GoalOfTheHands());

        // Makes Mara recover until the last moment that the game knows, so she can't come back to
        // her work while the test runs.
        client
            .Meta.GetEntityWithSurvivorTemplate(new("json/survivors/Survivor_Mara"))
            .ReplaceRecoveryGameTimes(client.Now, client.Core.MaxGameTime.Value);
        client.Wait(1);
        // Both flags are set at once: the work is done, but it rests without a builder. The hands
        // have to look at the second flag too.
        Assert.True(client.Building("Plant") is { IsConstructionFinished: true, IsConstructionPaused: true });
        // An empty goal would also differ from the finished work, so it is ruled out first.
        Assert.NotNull(GoalOfTheHands());
        Assert.NotEqual(StateGroupType.FinishConstruction, GoalOfTheHands());
    }

    /// <summary>The farmhouse is too dear, and only Odell has learned enough. Gems would do for Mara.</summary>
    [Theory]
    [InlineData("Upgrades_05", StateGroupType.UpgradeBuilding)]
    [InlineData("Training_03", StateGroupType.SurvivorUpgrade)]
    public void OfTheStepsThatHelpTheHandsLeadToOneThatCanBePaidNow(string quest, StateGroupType step)
    {
        // The money is chosen so that each quest has a dear way and one that can be paid now.
        // Since such a step exists, the guide has nothing to complain of, and the text must be
        // missing.
        client.RestartWith(
            (player, village) =>
            {
                player.ComeTo(quest);
                player.currency = new() { gold = 100, gem = 500 };
                player.survivor.survivors[new("json/survivors/Survivor_Odell")].level.experience = 50;
                village.building.buildings[new(1)].templateId = new("json/buildings/Building_MainBuilding_03");
                village.Put("Spikes_00", new(23, 16));
                village.resource = new() { wood = 60, food = 50 };
            }
        );
        client.Play("guide");
        AskFor(quest);
        Assert.Equal(step, GoalOfTheHands());
        Assert.Null(client.UI.TutorialGuideDisplayedEntity);
    }

    /// <summary>
    /// The field will be ready soon, and only gold could hasten it. The day isn't skipped for what can be done later today.
    /// </summary>
    [Theory]
    [InlineData("Training_03", "SurvivorUpgradeCollect")]
    [InlineData("Harvest_40", "HarvestCollect")]
    [InlineData("Build_Plant_01", "BuildMilestone")]
    public void WhatNobodyCanDoNowIsSaidAndLeadsNowhere(string quest, string type)
    {
        // The failure that is provoked here goes into the log, where the test looks for it, so the
        // client is told beforehand that errors belong to this run.
        client.ExpectsErrors = true;
        client.RestartWith(
            (player, _) =>
            {
                player.ComeTo(quest);
                (player.currency, player.energy.timeSkip.amount) = (new(), 0);
            }
        );
        client.BuildField(new(23, 16), Acting.Mara);
        client.Play("guide");
        AskFor(quest);
        client.Wait(2);
        Assert.Contains($"QuestTutorialFailed_{type}", client.Log);
        // Either no quest is active any more or the active one isn't being led to. Both mean that
        // the way has been given up.
        Assert.False(client.Meta.ActiveTutorialQuestEntity is { IsGuideQuest: true });
        Assert.True(GoalOfTheHands() is null or StateGroupType.StartQuestTutorial);
        Assert.Null(WordsOfTheGuide);
    }

    /// <summary>The mill's harvest has brought the quest forward, and the field's has no room.</summary>
    [Fact]
    public void TheGuideIsSilentWhenItHasLedToWhatWasAskedFor()
    {
        // The mill's wood counts towards the 40, while the stores are full of food. One step is
        // enough for the quest, and the ripe field left over mustn't make the guide speak of full
        // stores.
        client.RestartWith(
            (player, village) =>
            {
                player.ComeTo("Harvest_40");
                player.quest.quests.Values.First().goalAmount = 40;
                village.Put("Lumbermill_00", new(23, 22));
                village.Put("Plant_00", new(23, 16));
                village.resource = new() { food = village.building.buildings[new(1)].storage.food };
            }
        );
        client.Play("guide");
        client.RunUntil(() => client.Core.GetGroup(CoreMatcher.GrowingFinished).count == 2, 60);
        AskFor("Harvest_40");
        client.Play("wait 1s\nfollow step\nwait 2s");
        Assert.Null(client.Meta.ActiveTutorialQuestEntity);
        Assert.Null(client.UI.TutorialGuideDisplayedEntity);
    }

    /// <summary>He has also had all the advice that he needs when he asks for the way into the night on which he is.</summary>
    [Fact]
    public void BeforeTheFirstNightTheHandsLeadWhereTheWayThatIsAskedForLeads()
    {
        client.RestartWith(
            (player, village) =>
            {
                player.ComeTo("Night_Win_01");
                village.resource = new()
                {
                    wood = 200,
                    food = 50,
                    ammo = 50,
                };
            }
        );
        client.Skip(TimeSpan.FromMinutes(20));
        client.Play("guide\nwait 1s");
        Assert.Equal("Guide_GetStronger", client.UI.TutorialGuideDisplayedEntity!.TutorialGuide.LocaText);
        // The same goal has to come out before and after the way is asked for, at the start of the
        // evening and again when it is time for the night.
        AssertBothAgree(StateGroupType.BuildingShopItem);

        for (var step = 0; step < 60 && GoalOfTheHands() != StateGroupType.StartNight; step++)
            client.Play("follow step\nwait 1s");
        AssertBothAgree(StateGroupType.StartNight);

        // The fight itself brings the quest forward, so there is nothing to say about it.
        for (var step = 0; step < 6 && !client.Core.HasNight; step++)
            client.Play("follow step\nwait 1s");
        client.Wait(2);
        Assert.True(client.Core.HasNight);
        Assert.Null(WordsOfTheGuide);

        // Reads the goal, asks for the way and reads it again, so the lesson and the request are
        // compared in the same state of the village.
        void AssertBothAgree(StateGroupType goal)
        {
            Assert.Equal(goal, GoalOfTheHands());
            AskFor("Night_Win_01");
            Assert.Equal(goal, GoalOfTheHands());
        }
    }

    [Fact]
    public void WhoeverIsOnAWayThatNoLongerLeadsAnywhereIsToldWhy()
    {
        client.ExpectsErrors = true;
        client.RestartWith(
            (player, village) =>
            {
                player.ComeTo("Mission_01");
                village.Offer("Scout");
                village.resource = new() { food = 20 };
            }
        );
        client.Play("guide");
        AskFor("Mission_01");
        Assert.Equal(StateGroupType.StartMission, GoalOfTheHands());

        // Takes the mission away while the hands are leading to it. The way has lost its goal, and
        // it must end with a line in the log instead of staying active.
        client.Core.GetEntityWithMission(new(1)).IsDestroy = true;
        client.RunUntil(() => client.Log.Contains("QuestTutorialFailed_MissionCollect"));
        Assert.Null(client.Meta.ActiveTutorialQuestEntity);
    }

    /// <summary>Each row is the way to a quest that once ended nowhere.</summary>
    [Theory]
    [InlineData("Upgrades_05")] // any building counts, and so does the beginning
    [InlineData("Mission_01")] // one that is over, beside others that could begin
    public void WhoOnlyDoesWhatTheHandsShowGetsOnWith(string quest)
    {
        StartWithAMissionThatIsOver(quest);
        AskFor(quest);
        FollowTheWayTo(quest);
    }

    /// <summary>An offer opens by itself, and so does a hint.</summary>
    [Fact]
    public void TheWayGoesOnAfterWhatComesBetween()
    {
        StartWithAMissionThatIsOver("Mission_01");
        AskFor("Mission_01");
        // A window that opens by itself interrupts the way for two seconds. The goal must be back
        // half a second after it has closed, without a new request. A hint is tried in the same
        // manner below.
        client.Play("open Bundle_PopUp\nwait 2s\nclose Bundle_PopUp\nwait 0.5s");
        Assert.Equal(StateGroupType.FinishMission, GoalOfTheHands());

        TakeHint("Spikes_01");
        Assert.Equal(StateGroupType.FinishMission, GoalOfTheHands());
        FollowTheWayTo("Mission_01");
    }

    [Fact]
    public void TreesInTheWayOfABuildingAreClearedFirst()
    {
        var balance = client.Balance;
        client.RestartWith(
            (player, village) =>
            {
                player.ComeTo("Build_Cellar_01");
                village.resource = new() { wood = 200 };
                // The firs take up the ground, so no place is left for a building three cells
                // wide. The suggestion of the hint is checked for that before the way to the
                // cellar is asked for.
                village.PlantFirs();
            }
        );
        // A hint names only what has a place already.
        client.Services.DynamicTutorialSystemService.TryOpenDynamicTutorialMenu(
            ActionTriggers.FailSafeTimerEnded,
            ActionEntityId.Empty
        );
        var hinted = balance.GetBuilding(client.UI.DynamicTutorialMenu.SuggestedBuilding).meta;
        Assert.True(hinted.size.x < 3, $"{hinted.buildingClass} has no room.");
        client.Play("close DynamicTutorialMenu");

        client.Play("guide");
        AskFor("Build_Cellar_01");

        client.RunUntil(() => WordsOfTheGuide == "Guide_NoRoom");
        Assert.Equal(StateGroupType.GatherBuilding, GoalOfTheHands());
    }

    [Fact]
    public void TheHandStaysWithWhoeverPlacesABuilding()
    {
        StartWithAMissionThatIsOver("Mission_01");
        Send(2, Acting.Odell);
        // The first mission is over already, and the second is brought to an hour before its end,
        // so it finishes while the player is busy placing the traps.
        client.SkipTo(client.Core.GetEntityWithMission(new(2)).ActiveMission.EndTime.AddSeconds(-3600));
        AskFor("Mission_01");
        client.Send(command =>
            command.AddStartBuildingPurchaseCommand(new("json/buildings/Building_Spikes_00"), new(14, 14))
        );

        // What could now be done for the quest can't be pressed.
        client.RunUntil(() => client.Core.GetGroup(CoreMatcher.MissionFinished).count == 2, 60);
        client.Wait(0.5f);
        // Two finished missions would be the better goal for the quest, but the placing is still
        // open, and the hand has to stay with what can be pressed.
        Assert.Equal(StateGroupType.BuildingShopItem, GoalOfTheHands());
    }

    /// <summary>
    /// However short the skip is, somebody could have built meanwhile. On a busy computer the time to read the hint is over
    /// before it is shown.
    /// </summary>
    [Fact]
    public void AHintThatInterruptsASkipOfTimeWaitsForItsAnswer()
    {
        client.Play("guide");
        // With the lessons ignored, no way is being followed, which leaves room for the hint.
        client.Meta.IsIgnoreAllTutorialQuests = true;
        var soon = client.Now.AddSeconds(600);
        client.Act(action =>
            action.AddOpenTimeSkipPopupAction(soon, client.Now, SkipToTypes.Free, ActionEntityId.Empty)
        );
        // At one frame a second the skip is asked for in a single long frame. The normal rate is
        // restored right after it, so that the taps below work as usual.
        client.SetFrameRate(1);
        client.Act(action => action.AddSkipTimeByEnergyAction(soon, ActionEntityId.Empty));
        client.SetFrameRate(30);

        client.Play("tap 640,200\nwait 1s");
        // The tap beside the buttons is no answer, so time must still stand before the end of the
        // skip, which lies 600 seconds ahead. The skip takes place once its own button is pressed.
        Assert.True(client.Now < soon);
        client.Play("tap DynamicTutorialMenu.Panel_Resize.Skip_Button.button\nwait 1s");
        Assert.True(client.Now >= soon);
    }

    /// <summary>Time stands still while the hint is read.</summary>
    [Fact]
    public void AHintComesAfterNinetyIdleSeconds()
    {
        client.Play("guide");
        client.Meta.IsIgnoreAllTutorialQuests = true;
        // Stays 5 seconds below the limit, so a hint that comes too early is noticed. The script
        // then waits for the menu itself and doesn't depend on the exact frame.
        client.Wait(85);
        Assert.False(client.Services.MenuService.IsDynamicTutorialMenuOpen);

        client.Play("wait DynamicTutorialMenu\nwait 1s");
        Assert.True(client.Core.IsFreezeTime);

        client.Play("wait 2s\ntap Panel_Resize\nwait gone DynamicTutorialMenu");
        Assert.False(client.Core.IsFreezeTime);
    }

    /// <summary>
    /// xUnit calls this after each test case, also after a failed one, and so the client is closed
    /// before the next case starts its own.
    /// </summary>
    public void Dispose() => client.Dispose();

    /// <summary>
    /// Asks for the way to a quest, as a press in the quest list would. The short name becomes a
    /// template, "Night_05" for example json/quests/Quest_Night_05, and a quest that isn't in the
    /// save fails here on the missing entity.
    /// </summary>
    void AskFor(string quest)
    {
        var asked = client.Meta.GetEntityWithQuestTemplateId(new($"json/quests/Quest_{quest}"));
        client.Act(action => action.AddStartQuestTutorialAction(asked.Quest.QuestId));
    }

    /// <summary>
    /// Leaves the camera close to a ripe field, shifted sideways by the given distance, with the
    /// guidance still off. Callers can thus note the camera's position before they switch it on.
    /// </summary>
    void LookBesideARipeField(string quest, float aside)
    {
        client.RestartWith(
            (player, village) =>
            {
                player.ComeTo(quest);
                village.Put("Plant_00", new(14, 14));
            }
        );
        // A minute is enough for the field to ripen. The zoom comes before the camera is placed,
        // and the height is taken over unchanged, so just the place on the ground is set.
        client.Skip(TimeSpan.FromMinutes(1));
        client.Play("zoom 4");
        var view = Camera.Main!.Transform;
        var field = BoardSpace.ToWorld(client.Building("Plant").Transform.Value.Position);
        view.Position = new(field.X + aside, field.Y, view.Position.Z);
        client.Run();
    }

    /// <summary>
    /// Leaves a village with two missions, of which the first has been sent out with Mara and has
    /// reached its end, while nobody has welcomed her yet. The guidance is on when this returns, so
    /// callers can ask for a way at once.
    /// </summary>
    void StartWithAMissionThatIsOver(string quest)
    {
        ClientScript.LeaveOutOffer();
        client.RestartWith(
            (player, village) =>
            {
                player.ComeTo(quest);
                village.Put("Spikes_00", new(23, 16));
                village.Offer("Scout", "Weapon");
                village.resource = new()
                {
                    wood = 200,
                    stone = 200,
                    food = 50,
                };
            }
        );
        client.Play("guide\nwait 1s");
        Send(1, Acting.Mara);
        client.SkipTo(client.Core.GetEntityWithMission(new(1)).ActiveMission.EndTime);
    }

    /// <summary>
    /// Sends the leader alone, the second place stays empty. The number is the mission's own id in
    /// the save, from which the entity's id is looked up for the action.
    /// </summary>
    void Send(int mission, SurvivorId leader) =>
        client.Act(action =>
            action.AddStartMissionAction(
                client.Core.GetEntityWithMission(new(mission)).id,
                leader,
                SurvivorId.Empty,
                client.Now
            )
        );

    /// <summary>Does what the hands show until the quest has got on.</summary>
    void FollowTheWayTo(string name)
    {
        var quest = client.Meta.GetEntityWithQuestTemplateId(new($"json/quests/Quest_{name}"));
        var before = quest.QuestProgress.CurrentAmount;
        // Compares with the progress at the beginning and not with the goal, so one step forward
        // is enough. After 60 rounds without one the assertion below fails, and it would also fail
        // if the progress had fallen.
        for (var step = 0; step < 60 && quest.QuestProgress.CurrentAmount == before; step++)
            client.Play(client.Shows(TakeLoot) ? $"tap {TakeLoot}" : "wait 1s\nfollow step");
        Assert.True(quest.QuestProgress.CurrentAmount > before);
    }

    /// <summary>
    /// Opens a hint for the given building directly, without waiting for a trigger, and closes it
    /// again. What the player was being led to before has to survive this.
    /// </summary>
    void TakeHint(string building)
    {
        client.Services.MenuService.OpenDynamicTutorialMenu(
            DynamicTutorialMainCategory.Buildings,
            [],
            new($"json/buildings/Building_{building}"),
            TemplateId.Empty,
            TemplateId.Empty,
            null!,
            null!,
            ActionEntityId.Empty,
            false,
            false,
            false
        );
        client.Play("wait DynamicTutorialMenu\nclose DynamicTutorialMenu\nwait 0.5s");
    }

    /// <summary>
    /// The control that has to be pressed next, which can be a mere stop on the way, such as a
    /// close button. It is null while no step is active.
    /// </summary>
    string? NextControl => client.Contexts.UIState.ActiveTransitionEntity?.TransitionClickAction.Query.id;

    string? WordsOfTheGuide => client.UI.TutorialGuideDisplayedEntity?.TutorialGuide.LocaText;

    /// <summary>
    /// Where the way leads in the end, as opposed to the next press in NextControl. Null means that
    /// there is no goal, and since null differs from each type, the loops that wait for a goal
    /// simply go on.
    /// </summary>
    StateGroupType? GoalOfTheHands() => client.Contexts.UIState.TargetTransitionEntity?.StateGroup.Type;
}
