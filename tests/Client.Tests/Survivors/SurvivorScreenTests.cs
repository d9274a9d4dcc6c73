/*
 * Plays through the survivor screens: beds, list order, info pages, recovery, levels and the way
 * back from the weapons. Each test starts from a saved game in which Mara and Odell live in the
 * village and Pike has joined the player but has no bed there. Actions and taps go in through the
 * client, and results are read from the UI entities, from the client's contexts and from
 * client.Owned. Beds and NameOf turn them into short strings, and several tests restart the game
 * to see that the result was saved.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class SurvivorScreenTests : IDisposable
{
    readonly TestClient client = TestClient
        .Start()
        .RestartWith(
            (player, _) =>
            {
                var survivors = player.survivor.survivors;
                player.currency.gold = 100;
                survivors[Person("Mara")].level.experience = 50;
                // Pike is copied after Mara's experience is set, so he has the same 50 and differs
                // from her by his level. The copy keeps the change of level from reaching Mara.
                survivors[Person("Pike")] = Json.Copy(survivors[Person("Mara")]);
                survivors[Person("Pike")].level.level = 4;
            }
        );

    public void Dispose() => client.Dispose();

    [Fact]
    public void ASurvivorWhoIsPutToBedPaysOnceAndTakesThePostToo()
    {
        // The survivor id belongs to the place in the village, not to the person: after the swap
        // the same id leads to Pike, so an equal post means that he has taken over Odell's.
        var post = PostOf(Acting.Odell);
        OpenAll();

        client.Play("tap card:Pike\nwait 0.5s\ntap bed:2\nwait 1s");
        // Choosing a card and a bed is only a proposal; gold and villagers must be unchanged until
        // the replace button is tapped. Then the price of 20 leaves 80 of the 100 gold.
        Assert.Equal((100, "Mara Odell"), (client.Owned.currency.gold, Villagers()));

        client.Play("tap SurvivorDetails.Replace_Button.button\nwait 1s");

        Assert.Equal("Mara Pike - +", Beds());
        Assert.Equal((80, "Pike Mara"), (client.Owned.currency.gold, Villagers()));
        Assert.Equal(post, PostOf(Acting.Odell));
        client.AssertSurvivesARestart();

        // As the cards tell it.
        string Villagers() =>
            string.Join(
                ' ',
                SceneObject
                    .FindAll<SurvivorDetailsMenuItemUI>()
                    .Where(card => card.livesInVillage.Value)
                    .Select(card => card.metaEntityIdSurvivorView!.survivorTemplateId.Value!.Split('_')[^1])
            );

        CoreEntityId PostOf(SurvivorId bed) =>
            client.Core.GetEntityWithSurvivor(bed).StationedInSurvivorSpot.SpotEntityId;
    }

    [Fact]
    public void SomebodyWhoIsAtWorkKeepsTheBed()
    {
        client.Act(action => action.AddGatherResourceAction(client.Building("Tree").id));
        client.Assign(Acting.Odell);
        OpenAll();

        // The same taps as for a swap that works, but Odell is gathering, so the beds and the gold
        // stay as they were.
        client.Play("tap card:Pike\nwait 0.5s\ntap bed:2\nwait 1s");

        Assert.Equal("Mara Odell - +", Beds());
        Assert.Equal(100, client.Owned.currency.gold);
    }

    [Fact]
    public void ASurvivorWhoJoinsWhileTheScreenIsOpenIsListed()
    {
        OpenAll();

        // Sent from the client alone, with id 99, to make somebody appear while the list is
        // already on screen.
        client.Send(command =>
            command.AddAddSurvivorCommand(
                Person("Juno"),
                new(),
                new() { levelsToClaimReward = [] },
                false,
                true,
                new(99)
            )
        );

        Assert.Equal("Mara Odell Juno +", Beds());
        client.ExpectsErrors = true; // the server knows nothing of her
    }

    [Theory]
    [InlineData(SurvivorDetailsSortingType.SurvivorLevel, "Pike Mara Odell")]
    [InlineData(SurvivorDetailsSortingType.SurvivorId, "Odell Mara Pike")] // the last who moved in is the first
    [InlineData(SurvivorDetailsSortingType.SurvivorCard, "Pike Mara Odell")] // a tie goes to the stronger one
    [InlineData(SurvivorDetailsSortingType.SurvivorFoodStat, "Odell Pike Mara")]
    [InlineData(SurvivorDetailsSortingType.SurvivorClass, "Pike Odell Mara")]
    public void TheListIsOrderedAsThePlayerWishesWithStrangersLast(SurvivorDetailsSortingType order, string first)
    {
        OpenAll();

        client.UI.ReplaceSurvivorDetailsSortingType(order);
        // The new order reaches the items only after the frames have run; reading at once would
        // give the old one.
        client.Run(2);

        var listed = client
            .UI.GetGroup(UIMatcher.SurvivorDetailsItem)
            .OrderBy(item => item.SurvivorDetailsItemOrder.Value)
            .Select(NameOf)
            .ToList();
        // Only the three who have joined have a fixed order here. The count then makes sure that
        // the templates of all the others are listed as well.
        Assert.Equal(first, string.Join(' ', listed.Take(3)));
        Assert.Equal(client.Meta.GetGroup(MetaMatcher.SurvivorTemplate).count, listed.Count);
    }

    [Fact]
    public void TheArrowsLeadThroughAllWhoHaveJoinedAndBackToTheFirst()
    {
        client.Act(action => action.AddOpenSurvivorInfoAction(Account("Mara").id));

        var seen = new List<string> { Shown() };
        // Three steps forward from Mara give Odell, Pike and Mara again, and one step back from
        // her wraps round to Pike, so both ends of the circle are crossed.
        foreach (var step in (Action<ActionEntity>[])[Next, Next, Next, Previous])
        {
            client.Act(step);
            seen.Add(Shown());
        }

        Assert.Equal(["Mara", "Odell", "Pike", "Mara", "Pike"], seen);
        Assert.True(Account("Pike").IsSelected);
        client.Play("key Escape");
        client.Run(4);
        Assert.False(client.UI.HasSurvivorInfoMenu);

        static void Next(ActionEntity action) => action.IsSelectNextAction = true;
        static void Previous(ActionEntity action) => action.IsSelectPreviousAction = true;
        string Shown() =>
            NameOf(
                client.Meta.GetEntityWithId(client.UI.SurvivorInfoMenu.survivorEntityId).SurvivorTemplate.TemplateId
            );
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ARecoveryIsCutShortOnlyWhenThePlayerSaysYes(bool confirms)
    {
        // This restart builds on the state from the field above, so the player still has 100 gold,
        // and any payment shows as less than that.
        client.RestartWith((player, _) => player.survivor.survivors[Person("Odell")].recoveryEndTime = new(9000));
        client.Act(action => action.AddRushRecoverSurvivorAction(Person("Odell")));
        Assert.True(client.UI.IsSurvivorRushRecover_PopUp);

        // Exactly one of the two flags is set, so each row takes either the path of consent or
        // that of refusal.
        client.Act(action =>
        {
            action.IsConfirmRushRecoverSurvivorAction = confirms;
            action.IsCancelRushRecoverSurvivorAction = !confirms;
        });
        client.Run(12);

        Assert.False(client.UI.IsSurvivorRushRecover_PopUp);
        // Payment and recovery go together: with a yes gold is spent and the recovery is over,
        // with a no neither changes.
        Assert.Equal((confirms, !confirms), (client.Owned.currency.gold < 100, Account("Odell").IsRecovering));
        client.AssertSurvivesARestart();
    }

    [Fact]
    public void GoldBuysTheFoodThatALevelLacks()
    {
        client.RestartWith(village => village.resource.food = 5);

        client.Act(action => action.AddLevelUpSurvivorMessageAction(Person("Mara"), false, false));
        // Five food are too few, so the first request must not raise the level; it leads to the
        // popup that offers the missing rest for gold.
        Assert.Equal(0, Account("Mara").Level.Value);
        client.Play("tap BuyResources_PopUp.Pannel_Resize.Buy_Button.button\nwait 1s");

        Assert.Equal(1, Account("Mara").Level.Value);
        // The five food at hand are used up along with what was bought, so nothing is left over.
        Assert.Equal(0, client.Owned.resource.food);
        Assert.True(client.Owned.currency.gold < 90);
        client.AssertSurvivesARestart();
    }

    [Fact]
    public void TheWeaponsLeadBackToWhoWasPickedLast()
    {
        OpenAll();
        client.Play("tap card:Mara\nwait 0.5s");
        // Found through the survivor who carries it, so the page opens for a weapon that belongs
        // to Mara.
        var weapon = client.Meta.TryGetEntityWithEquippedBy(Account("Mara").id)!.id;
        client.Act(action => action.AddOpenWeaponDetailsForSpecificWeaponAction(weapon));
        Back();
        Assert.True(Account("Mara").IsSelected);

        client.Play("tap card:Odell\nwait 0.5s");
        // Opened by type, the page has no survivor of its own to return to, so the way back
        // depends on Odell having been picked last.
        client.Act(action => action.AddOpenWeaponDetailsForWeaponTypeAction(WeaponType.Pistol));
        Back();
        Assert.Equal((false, true), (Account("Mara").IsSelected, Account("Odell").IsSelected));

        void Back()
        {
            Showing.One<WeaponDetailsPageUI>().ShowSurvivors();
            client.Run(12);
        }
    }

    [Fact]
    public void OneMoreBedMeansACellar()
    {
        OpenAll();
        // The tap does not add a bed directly: it places a single building prototype and asks for
        // a builder.
        client.Play("tap Bed.Card.Add_Bed_Button.button\nwait 1s");

        Assert.Equal(
            "Cellar_00",
            NameOf(client.Core.GetGroup(CoreMatcher.BuildingPrototype).Single().BuildingPrototype.BuildingTemplateId)
        );
        Assert.True(client.UI.IsAssignBuilder_PopUp);
    }

    [Fact]
    public void AnOldVillageKeepsAllItsPeople()
    {
        client.RestartWith(
            (player, village) =>
            {
                // Each newcomer is entered twice, once among the player's survivors and once in
                // the village under a fresh id from its running index.
                foreach (var name in (string[])["Juno", "Bram"])
                {
                    player.survivor.survivors[Person(name)] = Json.Copy(player.survivor.survivors[Person("Pike")]);
                    village.survivor.survivors[new(village.survivor.index++)] = new() { templateId = Person(name) };
                }
            }
        );
        OpenAll();

        // Four people live here although the maximum is 3: all keep their beds, and no free one is
        // shown.
        Assert.Equal("Mara Odell Juno Bram +", Beds());
        Assert.Equal(3, client.Core.SurvivorMaxCount.Value);
    }

    static TemplateId Person(string name) => new($"json/survivors/Survivor_{name}");

    /// <summary>
    /// Cuts at the first underscore only, so \"json/survivors/Survivor_Mara\" gives \"Mara\" while
    /// a name such as \"Cellar_00\" keeps its own underscore. An id without one would throw.
    /// </summary>
    static string NameOf(TemplateId id) => id.value.Split('_', 2)[1];

    MetaEntity Account(string name) => client.Meta.GetEntityWithSurvivorTemplate(Person(name));

    /// <summary>
    /// A list item holds no name; it points to a meta entity, whose template id supplies it.
    /// </summary>
    string NameOf(UIEntity item) =>
        NameOf(client.Meta.GetEntityWithId(item.DragDroppableMetaInfo.MetaEntityId).SurvivorTemplate.TemplateId);

    void OpenAll()
    {
        client.Act(action => action.AddOpenSurvivorDetailsAction(default));
        // The screen needs time to open before cards and beds can be tapped or read.
        client.Wait(0.5f);
    }

    /// <summary>
    /// Who sleeps in each bed: "-" stands for a free one and "+" for one that a cellar would bring.
    /// </summary>
    string Beds() =>
        string.Join(
            ' ',
            client
                .UI.GetGroup(UIMatcher.AssignableElement)
                .OrderBy(bed => bed.AssignableElement.Order)
                .Select(bed =>
                    bed.IsDetailsPanelAddSurvivorSlot ? "+"
                    : bed.HasAssignedValue ? NameOf(client.UI.GetEntityWithId(bed.AssignedValue.UIEntityId))
                    : "-"
                )
        );
}
