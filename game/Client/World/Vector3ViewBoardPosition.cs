using Vector3 = System.Numerics.Vector3;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Puts its object on the ground, at cells of the board.</summary>
public sealed class Vector2ViewBoardPosition : Vector2View
{
    protected override void Show() => Transform.Position = BoardSpace.ToWorld(Value);
}

/// <summary>Puts its object at a place of the board: cells in x and y, and the height negated in z.</summary>
public sealed class Vector3ViewBoardPosition : Vector3TransformView
{
    /// <summary>
    /// Whether the object is drawn between its places of the last two ticks. That is for what the simulation moves.
    /// </summary>
    public bool glides;

    TickGlide glide;

    protected override void Show()
    {
        glide.Aim(Value, glides);
        if (!glide.IsMoving)
            Place(Value);
    }

    protected override void OnLateUpdate()
    {
        if (glide.IsMoving)
            Place(glide.Advance());
    }

    void Place(Vector3 place) => Transform.Position = BoardSpace.ToWorld(place with { Z = -place.Z });
}

/// <summary>The way from a place of the last tick to that of the present one. A long way is a jump.</summary>
struct TickGlide
{
    const float LongestStep = 2;

    Vector3 from;
    Vector3 to;
    long movedInTick;

    public bool IsMoving { get; private set; }

    public void Aim(Vector3 place, bool glides)
    {
        (from, to) = (to, place);
        var core = ViewContexts.Core;
        IsMoving = glides && core.HasTick && Vector3.Distance(from, to) < LongestStep;
        if (IsMoving)
            movedInTick = core.Tick.CurrentTick;
    }

    public Vector3 Advance()
    {
        var (core, input) = (ViewContexts.Core, DioramaContexts.SharedInstance.Input);
        IsMoving = core.HasTick && core.Tick.CurrentTick == movedInTick;
        var share = IsMoving ? input.RemainingSimulationTime.Value / input.TimePerTick.Value : 1;
        return Vector3.Lerp(from, to, Math.Min(share, 1));
    }
}
