/*
 * Fills the village reaction display with numbered emojis, ends one of them by hand and checks
 * which emoji inherits its slot and where the running index then stands. The entities are made
 * directly in the UI context after the mode has been switched on. Closing the display has to
 * remove every emoji and undo the hiding of them.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

/// <summary>The emojis that visitors have left take turns over the village.</summary>
public sealed class VillageReactionTests : IDisposable
{
    const int AtOnce = 3;

    readonly TestClient client = TestClient.Start();

    UIContext UI => client.UI;

    public void Dispose() => client.Dispose();

    /// <summary>
    /// In the first row emojis 0, 1 and 2 are on display and 3 is next in line: when 1 ends, 3
    /// takes its slot and the index moves to 4. In the second row 6 is shown, and the index wraps
    /// from 7 to 0.
    /// </summary>
    [Theory]
    [InlineData(7, 3, 1, 3, 4)]
    [InlineData(7, 6, 0, 6, 0)] // the last one is followed by the first
    [InlineData(3, 0, 2, 2, 0)] // no others: it comes again
    public void TheNextEmojiTakesTheSlotOfTheOneThatEnds(int total, int current, int ended, int next, int then)
    {
        client.Balance.GetMisc().displayVillageReactionsAmount = AtOnce;
        client.Act(action => action.AddSetVillageReactionsModeAction(true));
        client.RunUntil(() => client.Shows("HUD_VillageReaction"));
        for (var index = 0; index < total; index++)
        {
            var reaction = UI.CreateEntity();
            reaction.AddVillageReaction(new($"visitor {index}"), new("json/emojis/Emoji_Hello"), index);
            reaction.AddDependency(UI.HUD_VillageReactionEntity!.id);
            reaction.IsDisplayVillageReaction = index < AtOnce;
        }
        UI.CreateOrReplaceVillageReactionsTotalCount(total);
        UI.CreateOrReplaceVillageReactionsCurrentIndex(current);
        // A frame has to pass before the emojis on display have their slots. The slot is read
        // before the emoji ends, because in the last row the same emoji is given it again.
        client.Run();
        var slot = At(ended).VillageReactionsSlotIndex.Value;

        At(ended).IsEnded = true;
        client.Run(2);

        Assert.Equal((slot, then), (At(next).VillageReactionsSlotIndex.Value, UI.VillageReactionsCurrentIndex.Value));
        // One has gone and one has come, so the number on display is still three.
        Assert.Equal(AtOnce, UI.GetGroup(UIMatcher.DisplayVillageReaction).count);

        client.Play("tap HUD_VillageReaction.Close_Button.button\nwait HUD_Day");
        Assert.Empty(UI.GetGroup(UIMatcher.VillageReaction));
    }

    [Fact]
    public void HiddenEmojisAreVisibleAgainAfterTheDisplay()
    {
        client.Act(action => action.AddSetVillageReactionsModeAction(true));
        client.RunUntil(() => client.Shows("HUD_VillageReaction"));
        client.Play("tap HUD_VillageReaction.Hide_Button.button");
        Assert.False(UI.SetVisibilityForVillageReactions.Value);

        client.Play("tap HUD_VillageReaction.Close_Button.button\nwait HUD_Day");

        Assert.True(UI.SetVisibilityForVillageReactions.Value);
    }

    UIEntity At(int index) => UI.TryGetEntityWithVillageReaction(index)!;
}
