/*
 * Fills the sample panel with elements that keep their template's size, and gives its list a
 * spring behaviour that does not snap.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A column that stops wherever it is left.</summary>
public sealed class SampleVerticalScrollPanel : SampleScrollPanelBase
{
    protected override SampleFactoryBase CreateFactory() => new SampleFactory(View.Content, Mould);

    /// <summary>
    /// The new object is discarded because the behaviour installs itself in the list that it is
    /// given.
    /// </summary>
    protected override void InstallBehaviour(
        ListScrollSnap<IScrollSnapElementInternal> list,
        FloatSpringBehaviour spring
    ) =>
        _ = new ScrollableSpringScrollBehaviour<IScrollSnapElementInternal>(
            list,
            spring,
            View,
            SmoothTime,
            SpringThreshold,
            SpringEndThreshold
        );

    public sealed class SampleFactory(Transform parent, Template mould) : SampleFactoryBase(parent, mould)
    {
        public override float EstimatedSize => 150;
    }
}
