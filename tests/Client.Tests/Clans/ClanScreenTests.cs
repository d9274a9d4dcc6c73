/*
 * Tests the clan screens: the creation form, the banner editor, the clan's page, project
 * contributions, the chat and the member list. Most tests put entities together by hand, place a
 * single view in a scene and compare the view with the entities after a few frames. The chat tests
 * go through the real menu instead and first call FoundClan, which needs a restart with a prepared
 * player. Changes to entities are followed by client.Run before a view is read, since views catch
 * up while frames run.
 */
using static Wrenfield.Dunmarrow.Diorama.ViewContexts;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class ClanScreenTests : IDisposable
{
    static readonly TemplateId Walls = new("json/clanProjects/Project_Main_01");

    readonly TestClient client = TestClient.Start();

    public void Dispose() => client.Dispose();

    [Fact]
    public void AFormWritesIntoADraftThatGoesWithTheProfile()
    {
        // This entity stands for the open form: its id is handed to the action, and destroying it
        // below must take the draft along.
        var profile = UI.CreateEntity();
        client.Act(action => action.AddClanCreationAction(profile.id));
        var form = new SceneObject().Add(
            new CreateClanInfoView { clanNameField = New<InputField>(), clanDescriptionField = New<InputField>() }
        );
        client.Run();
        var draft = Meta.GetEntityWithId(UI.ClanCreationInfoUI.ClanInfoEntityId);

        form.clanNameField!.Text = "Owls 😀";
        // The emoji is two UTF-16 chars and each becomes a question mark, so seven chars stay
        // seven. The draft receives the name although the form calls it invalid.
        Assert.Equal(("Owls ??", false), (draft.PublicClanInfo.name, form.validClanName.Value));
        // A name of exactly the greatest length is still valid, while the form already reports
        // that the limit is reached.
        form.clanNameField.Text = new('o', client.Balance.GetClansDefaultBalanceValues().maxCharsClanName);
        Assert.Equal((true, true), (form.clanNameMaxReached.Value, form.validClanName.Value));
        form.UpdateMinTrophies(50);
        client.Run();
        Assert.Equal((50, 50), (draft.PublicClanProfile.filters.minTrophies, form.SelectedMinTrophies.Value));

        // The reference to the draft is kept from before, so isEnabled tells that the entity
        // itself is gone and not just the component that pointed to it.
        profile.IsDestroy = true;
        client.Run(3);
        Assert.Equal((false, false), (UI.HasClanCreationInfoUI, draft.isEnabled));
    }

    [Fact]
    public void ABannerIsPutTogetherFromTheChoicesAndNothingElseChanges()
    {
        client.Act(action => action.AddClanCreationAction(UI.CreateEntity().id));
        var editor = client.Stage<ClanBannerUIBehaviour>(
            """
            <ClanBannerUIBehaviour>
              <SelectableClanBannerView name="Icons" clanBannerType="Icon" bind="iconSelector"/>
              <SelectableClanBannerView name="Cloths" clanBannerType="BackgroundColor" bind="backgroundColorSelector"/>
            </ClanBannerUIBehaviour>
            """
        );
        client.Run(3);
        // A copy is needed because the banner may be changed in place; a mere reference would then
        // compare the new banner with itself.
        var before = Json.Copy(editor.PublicClanInfoEntity!.PublicClanInfo.banner);
        var icons = client.Balance.GetClansDefaultBalanceValues().banner.icon;

        // The draft starts with the first icon, so one step to the left wraps round to the last:
        // from a in a, b, c to c. UpdateClanBanner then carries the choices into the draft.
        editor.iconSelector!.MoveLeft();
        editor.UpdateClanBanner();

        var banner = editor.PublicClanInfoEntity.PublicClanInfo.banner;
        Assert.Equal((icons[0], icons[^1]), (before.icon, banner.icon));
        Assert.Equal(before.backgroundColor, banner.backgroundColor);
    }

    [Fact]
    public void WhoHasAppliedIsToldSoAndMayApplyAgainOnceHeWasAMember()
    {
        var clan = Meta.CreateEntity();
        clan.AddClanId(new("wrens"));
        clan.AddPublicClanInfo("Wrens", 1, 0, 10, true, new(), 0, 9);
        clan.AddPublicClanProfile("We sing.", new() { rule = ClanRule.InviteOnly });
        var view = client.Stage<ClanInfoView>("<Use file='Templates/Clans/Parts/Clan'/>");
        // Looks for the text among all labels below the view, so the test depends on what is shown
        // and not on a field of the view.
        bool IsTold() => view.Transform.All<Label>().Any(label => label.Text == "Waiting for an answer");
        var player = Meta.LoadedPlayerEntity!;
        Assert.Equal((true, false), Reopen());

        // An application counts only if it is the player's own and has not expired. Somebody
        // else's changes nothing, the player's own with a far expiration time does, and one that
        // ran out at time 1 does not.
        var sent = Meta.CreateEntity();
        sent.AddClanApplication(new("wrens"), new("somebody else"), int.MaxValue);
        Assert.Equal((true, false), Reopen());
        sent.ReplaceClanApplication(new("wrens"), player.PlayerId.Value, int.MaxValue);
        Assert.Equal((false, true), Reopen());
        sent.ReplaceClanApplication(new("wrens"), player.PlayerId.Value, newExpirationTime: 1);
        Assert.Equal((true, false), Reopen());

        // The application is valid again when the player joins, and it stays in place after he
        // leaves. That he may then apply shows that membership has used it up. There is no Reopen
        // before the last check, so the open view must notice the leaving by itself.
        sent.ReplaceClanApplication(new("wrens"), player.PlayerId.Value, int.MaxValue);
        player.AddPublicClanMemberInfo(new("wrens"), ClanRole.Member, 0, new());
        Assert.Equal((false, false), Reopen());
        player.RemovePublicClanMemberInfo();
        client.Run(3);
        Assert.Equal((true, false), (view.applyToClanButton.EnabledViews.Value, IsTold()));

        (bool CanApply, bool IsTold) Reopen()
        {
            // Going through Empty makes the next assignment a real change even if the clan is
            // already shown, so the view is set up anew.
            view.RawValue = MetaEntityId.Empty;
            client.Run(3);
            view.RawValue = clan.id;
            client.Run(3);
            return (view.applyToClanButton.EnabledViews.Value, IsTold());
        }
    }

    [Fact]
    public void AFullClanSaysSoAndItsFormerLeaderMayLeaveIt()
    {
        var (clan, player) = (Meta.CreateEntity(), Meta.LoadedPlayerEntity!);
        clan.AddClanId(new("wrens"));
        // Ten of ten places are taken here, against one of ten in the test above, and that alone
        // makes the clan full.
        clan.AddPublicClanInfo("Wrens", 10, 0, 10, true, new(), 0, 9);
        clan.AddPublicClanProfile("We sing.", new() { rule = ClanRule.Open });
        var view = client.Stage<ClanInfoView>("<Use file='Templates/Clans/Parts/Clan'/>");
        view.RawValue = clan.id;
        client.Run(3);
        Assert.Contains(view.Transform.All<Label>(), label => label.Text == "This clan is full.");

        player.AddPublicClanMemberInfo(new("wrens"), ClanRole.Leader, 0, new());
        client.Run(3);
        // The Or lets one assertion demand that both are false: a leader is offered no way to
        // leave, and the view does not call him refused either.
        Assert.False(view.leaveClanButton.EnabledViews.Value || view.isRefused.Value);
        // The same open view must follow the change of role. As a co-leader he may leave, though
        // the clan is still full.
        player.ReplacePublicClanMemberInfo(new("wrens"), ClanRole.CoLeader, 0, new());
        client.Run(3);
        Assert.True(view.leaveClanButton.EnabledViews.Value);
    }

    [Fact]
    public void APlayerGivesWhatIsNeededAndThere()
    {
        var stock = client.Owned.resource.wood;
        var (project, line) = (Meta.CreateEntity(), Meta.CreateEntity());
        project.AddClanProject(newHasStarted: false, newIsAvailable: true, newIsFinished: false);
        project.AddClanProjectTemplateId(Walls);
        // 10 of stock + 20 are given, so stock + 10 are missing. That is more than the player
        // owns, and the view therefore asks for his whole stock.
        line.AddClanProjectContributionCosts(project.id, ClanProjectCostTypes.ResourceWood, 10, stock + 20, 0);
        var view = new SceneObject().Add(new ClanProjectContributionView { costInputField = New<InputField>() });
        view.Setup(line.id);
        client.Run();
        Assert.Equal(stock, view.ResourceNeeded.Value);

        // With 15 of 20 given, 5 are missing. The field drops the letters of "1a2b" and keeps 12,
        // and the deposit is cut down to 5.
        line.ReplaceClanProjectContributionCosts(project.id, ClanProjectCostTypes.ResourceWood, 15, 20, 0);
        client.Run();
        view.costInputField!.Text = "1a2b";
        Assert.Equal("12", view.costInputField.Text);
        view.DepositTypedClicked();
        // The action is taken straight after the click, with no Run between that could handle it
        // first.
        Assert.Equal(5, Acting.TakeAction<DepositClanProjectCostsMessageActionComponent>().value);

        // Nights can't be paid in by hand, and with 2 of 2 the line is complete, so both marks are
        // set.
        line.ReplaceClanProjectContributionCosts(project.id, ClanProjectCostTypes.Nights, 2, 2, 0);
        client.Run();
        Assert.Equal((true, true), (view.NonDepositable.Value, view.MaxReached.Value));
    }

    [Fact]
    public void TheChatClosesForAWhileAfterTooManyMessagesAndCountsTheNewOnes()
    {
        FoundClan();
        Assert.Equal(0, client.Owned.currency.gold);
        var limits = client.Balance.GetClansDefaultBalanceValues().chat;

        // Uses up the whole allowance. The next message is refused with the spam error until the
        // time span has passed; the extra second steps clear of its edge.
        for (var number = 0; number < limits.maxSend; number++)
            client.Act(action => action.AddSendClanChatMessageMessageAction($"{number}"));

        Assert.False(ActionFilterImplementations.CanSendClanChatMessage("!", out var error));
        Assert.Equal("ChatMessageSpamTime", error.error);
        client.Wait(limits.maxSendTimeSpanSeconds + 1);
        Assert.True(ActionFilterImplementations.CanSendClanChatMessage("!", out _));

        client.Restart();
        // After the restart the messages sent above count as new, until the chat tab is opened.
        Assert.Equal(limits.maxSend, Meta.NewClanChatMessages.NewMessageCount);
        client.Services.MenuService.OpenClanChatMenu(asGlobalPopup: true);
        client.RunUntil(() => client.Shows("ClanChatMenu.Chat_Tab.toggle"));
        client.Play("tap ClanChatMenu.Chat_Tab.toggle");
        client.RunUntil(() => Meta.NewClanChatMessages.NewMessageCount == 0);

        // A count left over from one clan must not be carried into another: changing to the larks
        // clears the 3.
        Meta.ReplaceNewClanChatMessages(3, 0, 0);
        Meta.LoadedPlayerEntity!.ReplacePublicClanMemberInfo(new("larks"), ClanRole.Member, 0, new());
        client.Run(3);
        Assert.Equal(0, Meta.NewClanChatMessages.NewMessageCount);
    }

    [Fact]
    public void AMessageThatComesTooSoonStaysInItsField()
    {
        FoundClan();
        client.Services.MenuService.OpenClanChatMenu(asGlobalPopup: true);
        client.RunUntil(() => client.Shows("ClanChatMenu.Chat_Tab.toggle"));
        client.Play("tap ClanChatMenu.Chat_Tab.toggle");
        var menu = Showing.One<ClanChatMenu>();
        var field = menu.chatMessage!;
        var limits = client.Balance.GetClansDefaultBalanceValues().chat;
        // Each message that is accepted empties the field. Submit waits half a second each time,
        // so the whole loop has to fit into the time span for the next message to come too soon.
        for (var number = 0; number < limits.maxSend; number++)
            Submit($"{number}");
        Assert.Equal("", field.Text);

        Submit("Wait for me!");
        Assert.Equal("Wait for me!", field.Text);

        client.Wait(limits.maxSendTimeSpanSeconds + 1);
        // The kept text goes out through the button's Refuse, without being typed again, and the
        // field is emptied at last.
        menu.All<Button>().Single(button => button.SceneObject.Name == "Send_Button").Refuse();
        Assert.Equal("", field.Text);

        void Submit(string text)
        {
            // Setting the text does not send it, so the field's Submitted event is raised by hand
            // with the same text.
            field.Text = text;
            field.Submitted.Invoke(text);
            client.Wait(0.5f);
        }
    }

    [Fact]
    public void MembersStandByWhatTheyHaveGivenOrWon()
    {
        (string Id, float Trophies, int Given)[] members = [("ann", 10, 5), ("bea", 30, 1), ("cem", 30, 9)];
        foreach (var (id, trophies, given) in members)
        {
            var member = Meta.CreateEntity();
            member.AddPlayerId(new(id));
            member.AddPublicClanMemberInfo(new("owls"), ClanRole.Member, 0, new() { contributionScore = given });
            member.AddPublicPlayerInfo(1, id, default, trophies, 0, false, 0, false, "", new(), new(), 0, 0);
        }
        var list = client.Stage<ClanMembersView>(
            """<ScrollRect size="400,300"><ClanMembersView item="Templates/Clans/Member" estimatedElementSize="64"/></ScrollRect>"""
        );
        list.ClanId = new("owls");

        Assert.Equal("ann bea cem", Order(ClanMemberSortTypes.None));
        // Both sorts run downwards. Bea and cem tie at 30 trophies and keep the order they have
        // without sorting; by contribution 9, 5 and 1 give cem, ann, bea.
        Assert.Equal("bea cem ann", Order(ClanMemberSortTypes.Trophies));
        Assert.Equal("cem ann bea", Order(ClanMemberSortTypes.ContributionScore));

        string Order(ClanMemberSortTypes sortBy)
        {
            list.SortBy = sortBy;
            // Asks the list for the entity at each index instead of reading drawn rows, so a new
            // sort must hold as soon as SortBy is set, without a frame between.
            var ids = Enumerable.Range(0, members.Length).Select(list.RequireEntityIdForIndex);
            return string.Join(' ', ids.Select(id => Meta.GetEntityWithId(id).PlayerId.Value.value));
        }
    }

    /// <summary>
    /// Restarts with a claimed name and 100 gold, then founds the clan with the banner of the
    /// service's own template. The founding uses up the gold, as the chat test checks.
    /// </summary>
    void FoundClan()
    {
        client.RestartWith(
            (player, _) => (player.claimedDisplayName, player.displayName, player.currency.gold) = (true, "Ann", 100)
        );
        var banner = client.Services.ClanService.CreateClanTemplate(Meta).PublicClanInfo.banner;
        client.Act(action => action.AddCreateClanMessageAction("Owls", "We watch.", new(), banner));
    }
}
