/*
 * Looks up a key in a sprite table and leaves the showing to Apply in a subclass, here one for a
 * SpriteRenderer. Show and ForceUpdate both end in SetIcon with the current Value.
 */
using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

public abstract class StringViewSpriteSelector : StringViewAnyObjectSelector<SpriteDictionary, Sprite>
{
    public bool UseSpriteSize = true;

    public SpriteDictionary? IconDictionary
    {
        get => Dictionary;
        set => Dictionary = value;
    }

    public void ForceUpdate() => Show();

    /// <summary>Shows the picture of a key. Without a table, the old picture stays.</summary>
    public virtual void SetIcon(string? key)
    {
        // A null key is looked up as an empty one.
        if (IconDictionary is not null)
            SetObject(key ?? "");
    }

    protected override void Show() => SetIcon(Value);
}

public sealed class StringViewSpriteRendererSpriteSelector : StringViewSpriteSelector
{
    /// <summary>
    /// Passed by reference to Put, so what Put stores here lasts from one sprite to the next.
    /// </summary>
    Vector3? ownScale;

    public SpriteRenderer SpriteRenderer
    {
        get => field = Found(field);
        set;
    }

    protected override void Apply(Sprite? asset) =>
        SpriteViewSpriteRendererSprite.Put(asset, SpriteRenderer, UseSpriteSize, ref ownScale);
}
