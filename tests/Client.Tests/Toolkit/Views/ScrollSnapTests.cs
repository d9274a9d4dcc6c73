/*
 * Checks the scroll snap list with three elements of sizes 100, 50 and 80 and a padding of 10. The
 * constructor joins list, spring and view, adds the elements and runs two frames, so each test
 * starts from an idle list. The tests then call the list directly and read its answer without
 * another frame.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class ScrollSnapTests : IDisposable
{
    readonly ViewStage stage = new();
    readonly FloatSpringBehaviour spring = new();
    readonly ListScrollSnap<IScrollSnapElementInternal> list;

    public ScrollSnapTests()
    {
        var scroll = stage.Load<ScrollRect>("""<ScrollRect size="40,40"/>""");
        var view = scroll.SceneObject.Add(new VerticalScrollRectScrollSnapView());
        list = new(spring, []) { Padding = 10 };
        _ = new ScrollableSpringScrollSnapBehaviour<IScrollSnapElementInternal>(list, spring, view, 0.2f, 50, 5);
        view.ScrollSnap = list;
        foreach (var size in new[] { 100, 50, 80 })
            list.Add(new ScrollSnapElement { Size = size });
        stage.Run(2);
    }

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// Each start is the previous start plus size plus 10: 0, 110, 170. Inverted, the third lies
    /// first: 0, 90, 150. The last element's padding counts too, so the content is 230 + 30 = 260.
    /// </summary>
    [Theory]
    [InlineData(false, 0, 110, 170)]
    [InlineData(true, 150, 90, 0)]
    public void ElementsLieEndToEndInEitherOrder(bool invert, float first, float second, float third)
    {
        list.Invert = invert;
        list.DoUpdate();
        Assert.Equal([first, second, third], list.Select(element => element.Position));
        Assert.Equal(260, list.ContentSize);
    }

    [Theory]
    [InlineData(0.5f, 0)]
    [InlineData(0.6f, 1)]
    [InlineData(2.5f, 2)]
    public void AMoveAimsAtTheNearestElementAndEndsWhenThatLeaves(float index, int target)
    {
        list.MoveTo(index);
        Assert.Same(list[target], list.TargetedElement);
        list.RemoveAt(target);
        Assert.Equal(ScrollSnapState.Idle, list.State);
    }

    [Fact]
    public void WrongRequestsChangeNothing()
    {
        // The index 9 is wrong as well, so this exception shows that ownership is checked before
        // the range.
        Assert.Throws<ElementAlreadyOwnedByScrollSnapException>(() => list.Insert(9, list.FirstElement));
        Assert.Throws<InvalidElementIndexException>(() => list.Insert(4, new ScrollSnapElement()));
        Assert.Throws<InvalidScrollSnapIndexException>(() => list.RemoveAt(3));
        Assert.Throws<InvalidScrollSnapIndexException>(() => list.MoveTo(3));
        Assert.False(list.Remove(new ScrollSnapElement()));
        Assert.Equal((3, ScrollSnapState.Idle), (list.Count, list.State));
    }
}
