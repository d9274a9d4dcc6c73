/*
 * Checks the hands that point at controls during the tutorial. A test creates a pointer entity in
 * the UI context, lets frames or time pass, and looks for the view of the hand that has appeared.
 * Control supplies the buttons pointed at and returns their entity ids. Pointers hold either such
 * an id or the name of a control, and the last test shows names being resolved while the control
 * exists.
 */
using Vector2 = System.Numerics.Vector2;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class TutorialHandTests : IDisposable
{
    readonly TestClient client = TestClient.Start();

    [Theory]
    [InlineData(300, 300, 1, 0)]
    [InlineData(1250, 300, -1, 0)] // mirrored at the right edge
    [InlineData(300, 690, 1, -90)] // turned at the top
    [InlineData(1250, 690, -1, 90)]
    public void AClickHandRestsOnItsTargetAndFadesBeforeItGoes(float x, float y, float side, float angle)
    {
        var pointer = client.UI.CreateEntity();
        pointer.AddTutorialClickHandTarget(Control(x, y));
        client.Wait(1);

        var hand = One<TutorialClickHandEntityStateView>();
        var picture = hand.TutorialHandTransform;
        // The tip lies on the button, but beside its middle, so that the button can be read.
        Assert.InRange(Vector2.Distance(new(x, y), new(picture.Position.X, picture.Position.Y)), 5, 20);
        // A hand near the right edge is mirrored by a negative scale, so its picture stays on the
        // screen.
        Assert.Equal(side, picture.LocalScale.X);
        // The remainder makes equal turns compare equal: an angle of 270 against an expected -90
        // differs by 360, which becomes 0.
        Assert.Equal(0, Math.IEEERemainder(picture.LocalEulerAngles.Z - angle, 360), 0.1);
        Assert.Equal("Tap", hand.UITextViews.Value);
        Assert.Equal(0.8, hand.maskImage!.Color.A, 0.01);

        pointer.Destroy();
        client.Run(2);
        // The view outlives its pointer for a short while. After two frames it is fading, and only
        // after another second is it gone.
        Assert.True(hand.IsFadingOut);
        client.Wait(1);
        Assert.Empty(SceneObject.FindAll<TutorialClickHandEntityStateView>());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)] // flights have the same component
    public void ADragHandSlidesFromAControlToABuilding(bool isMarked)
    {
        var house = SceneObject.FindAll<BuildingViewBehaviour>().First();
        var pointer = client.UI.CreateEntity();
        pointer.AddFromToAnimate(Control(100, 100), house.interactableUIHolder.Entity!.id);
        pointer.IsTutorialDragHandTarget = isMarked;
        client.Wait(0.2f);

        var hands = SceneObject.FindAll<TutorialDragHandEntityStateView>().ToList();
        Assert.Equal(isMarked ? 1 : 0, hands.Count);
        // Without the mark there is no hand, and the test ends here.
        if (hands is not [var hand])
            return;

        Assert.Equal("Drag", hand.UITextViews.Value);
        // The ends are awaited in this order, first the button and then the building, each within
        // a limit of 2. The building's place is turned into screen coordinates to compare it with
        // the hand.
        foreach (var end in new[] { new Vector2(100, 100), Camera.Main!.ToScreen(house.Transform.Position) })
            client.RunUntil(
                () =>
                    Vector2.Distance(
                        end,
                        new(hand.TutorialHandTransform.Position.X, hand.TutorialHandTransform.Position.Y)
                    ) < 1,
                2
            );
    }

    [Fact]
    public void AHandTakesOnACanvasThatLiesInTheWorld()
    {
        var button = Load<IHeldInteractableUI>(
            "<Canvas mode='World' scale='0.02' size='100'><Button name='Sign' size='40'/></Canvas>"
        );
        // The canvas is put straight in front of the camera, at depth 0, so that it is in view.
        button.Canvas!.Transform.Position = Camera.Main!.Transform.Position with { Z = 0 };
        client.Run(2);

        client.UI.CreateEntity().AddTutorialClickHandTarget(button.Holder.Entity!.id);
        client.Wait(1);

        var hand = One<TutorialClickHandEntityStateView>();
        var picture = hand.TutorialHandTransform;
        // The hand has to join the world canvas instead of an overlay. Its scale of 0.025 is 1.25
        // times the 0.02 of the canvas.
        Assert.Equal((CanvasMode.World, 0.025f), (hand.Canvas.Mode, picture.LossyScale.X));
        Assert.InRange((picture.Position - button.WorldPosition).Length(), 0, 0.4f);
    }

    [Fact]
    public void AHandFindsItsControlsWhenTheyAppearAndWhenTheyComeBack()
    {
        var (click, drag) = (client.UI.CreateEntity(), client.UI.CreateEntity());
        click.AddTutorialClickHand(new BasicInteractableUIId("At100.button"));
        drag.AddFromToAnimateIds(new BasicInteractableUIId("At100.button"), new BasicInteractableUIId("At200.button"));
        drag.IsTutorialDragHandTarget = true;
        var end = Control(200, 100);
        // Only At200 exists so far. The click hand lacks its control and the drag hand lacks one
        // of its two ends, so neither gets a target.
        Assert.False(click.HasTutorialClickHandTarget || drag.HasFromToAnimate);

        // The second round creates a new button under the same name, so the pointers must take the
        // new id and not the one from the first round.
        for (var visit = 0; visit < 2; visit++)
        {
            var start = Control(100, 100);
            Assert.Equal(start, click.TutorialClickHandTarget.Value);
            Assert.Equal((start, end), (drag.FromToAnimate.From, drag.FromToAnimate.To));

            // Taking the component from the button's entity is enough to make the control count as
            // gone, though its scene object stays.
            client.Contexts.Button.GetEntityWithId(start).RemoveInteractableUI();
            client.Run(2);
            Assert.False(click.HasTutorialClickHandTarget || drag.HasFromToAnimate);
        }
    }

    public void Dispose() => client.Dispose();

    /// <summary>
    /// Names the button after x alone, so Control(100, 100) answers to "At100.button". The position
    /// is measured from the bottom left corner of the screen.
    /// </summary>
    ButtonEntityId Control(float x, float y)
    {
        var button = Template
            .Parse(
                $"<Button name='At{x}' anchor='bottom-left' pivot='0.5' at='{x},{y}' size='40' handText='Tap' dragHandText='Drag' useMaskOnFocus='true'/>"
            )
            .Instantiate(Canvas.CreateOverlay("Trial").Transform);
        // The id is read only after two frames, because the button needs its entity by then.
        client.Run(2);
        return button.Get<WrenfieldButton>()!.interactableUIHolder.Entity!.id;
    }
}
