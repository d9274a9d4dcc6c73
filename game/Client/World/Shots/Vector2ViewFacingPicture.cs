using Vector2 = System.Numerics.Vector2;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Shows the picture of its mould facing along a direction on the board, if that is baked in several.</summary>
public sealed class Vector2ViewFacingPicture : Vector2View
{
    /// <summary>How many cells ahead of its parent the picture stands, and how high.</summary>
    public Vector2 reach;

    readonly AnimationClip?[] clips = new AnimationClip?[8];
    readonly Sprite?[] stills = new Sprite?[8];
    AnimationClip? turnedClip;

    protected override bool UpdateOnEqualValue => true;

    protected override void OnWake()
    {
        base.OnWake();
        var picture = GetInParents<Mould>()?.Picture ?? "projectile/bullet";
        for (var direction = 0; direction < clips.Length; direction++)
        {
            clips[direction] = Sprites.FindClip($"{picture}/{direction}");
            stills[direction] = Sprites.Find($"{picture}/{direction}") ?? Sprites.Find(picture);
        }
        turnedClip = Sprites.FindClip(picture);
    }

    protected override void Show()
    {
        var direction = BoardSpace.DirectionOf(Value);
        Transform.LocalPosition = BoardSpace.ToWorld(Directions.FromDegrees(45 * direction - 45) * reach.X, reach.Y);
        if (clips[direction] is { } clip)
            Found<ClipPlayer>(null).Play(clip);
        else if (turnedClip is not null)
            Turn(turnedClip);
        else
            Found<SpriteRenderer>(null).Sprite = stills[direction];
    }

    /// <summary>
    /// Plays a clip without directions. It points to the right, and is small enough to be turned.
    /// </summary>
    void Turn(AnimationClip clip)
    {
        var way = BoardSpace.ToWorld(Value, 0);
        Transform.LocalEulerAngles = new(0, 0, float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)));
        Found<ClipPlayer>(null).Play(clip);
    }
}
