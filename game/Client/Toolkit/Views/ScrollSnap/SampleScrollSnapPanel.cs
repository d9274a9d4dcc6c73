/*
 * Fills the sample panel with elements of random width and gives its list a snapping behaviour.
 * The base class calls CreateFactory and then InstallBehaviour whenever the panel is enabled.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>A row of numbered elements of any width, which snaps.</summary>
public sealed class SampleScrollSnapPanel : SampleScrollPanelBase
{
    protected override SampleFactoryBase CreateFactory() => new SampleFactory(View.Content, Mould);

    protected override void InstallBehaviour(
        ListScrollSnap<IScrollSnapElementInternal> list,
        FloatSpringBehaviour spring
    ) =>
        _ = new ScrollableSpringScrollSnapBehaviour<IScrollSnapElementInternal>(
            list,
            spring,
            View,
            SmoothTime,
            SpringThreshold,
            SpringEndThreshold
        );

    public sealed class SampleFactory(Transform parent, Template mould) : SampleFactoryBase(parent, mould)
    {
        /// <summary>
        /// Numbers elements in the order they are made, which differs from their index after an
        /// insertion in the middle. A new factory starts at 0 again.
        /// </summary>
        int created;

        public override float EstimatedSize => 50;

        protected override void Dress(SceneObject root)
        {
            root.Transform.Find("Index")?.Get<Label>()?.Text = $"{created++}";
            var rect = root.UseTransform<RectTransform>();
            (rect.Width, rect.Height) = (Random.Shared.Next(100, 300), 50);
        }
    }
}
