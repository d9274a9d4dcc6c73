using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// Stays at the head of an enemy who hides. Guards can't aim at him, so the player has to find him, from behind as well.
/// </summary>
public sealed class GlintingEyes : DioramaBehaviour
{
    const float SecondsPerBlink = 3.2f;
    const float BlinkSeconds = 0.14f;

    /// <summary>The mark shows while the enemy is within this many cells of the middle of the main building.</summary>
    const float MarkedWithin = 9;

    public SceneObject eyes = null!;

    /// <summary>Points at him once he is near the main building.</summary>
    public SceneObject mark = null!;

    protected override void OnLateUpdate()
    {
        if (Transform.Parent?.Get<SpriteRenderer>()?.Sprite is not { } body)
            return;

        Transform.LocalPosition = BoardSpace.ToWorld(body.Anchors["head"].FirstOrDefault());
        eyes.SetActive((Time.UnscaledNow + Transform.Position.X) % SecondsPerBlink > BlinkSeconds);
        mark.SetActive(
            ViewContexts.Core.MainTargetEntity is { HasTransform: true } home
                && Vector3.Distance(Transform.Position, BoardSpace.ToWorld(home.Transform.Value.Position))
                    < BoardSpace.ToWorld(new System.Numerics.Vector2(MarkedWithin, 0)).Length()
        );
    }
}
