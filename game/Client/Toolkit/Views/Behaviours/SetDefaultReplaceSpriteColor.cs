/*
 * Colours the sprite renderer on its object once, on waking; without a renderer nothing happens.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class SetDefaultReplaceSpriteColor : DioramaBehaviour
{
    public Color replaceColor = new(0.30196f, 0.941176f, 0, 1);

    protected override void OnWake() => Get<SpriteRenderer>()?.Color = replaceColor;
}
