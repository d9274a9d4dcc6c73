/*
 * Passes the radius and position held by two views on to a marker of the area map, which is
 * assigned from outside or looked up on reading.
 */
using Vector2 = System.Numerics.Vector2;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What marks a circle on the area map.</summary>
public interface IAreaMapUnit
{
    void UpdateRadius(float radius);
    void UpdatePosition(Vector2 position);
}

public sealed class FloatViewAreaMapUnitRadius : FloatView
{
    public IAreaMapUnit AreaMapUnit
    {
        // Whatever Found returns is stored, and is handed to Found again at the next read.
        get => field = Found(field);
        set;
    }

    protected override void Show() => AreaMapUnit.UpdateRadius(Value);
}

public sealed class Vector2ViewAreaMapUnitPosition : Vector2View
{
    public IAreaMapUnit AreaMapUnit
    {
        get => field = Found(field);
        set;
    }

    protected override void Show() => AreaMapUnit.UpdatePosition(Value);
}
