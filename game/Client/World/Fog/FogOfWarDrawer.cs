using Vector2 = System.Numerics.Vector2;

namespace Murk;

/// <summary>Keeps the cells of the fog, row by row from the lower left, from 0 for clear to 255.</summary>
public abstract class FogOfWarDrawer
{
    protected FogOfWarMap Map { get; private set; }

    public virtual void Initialise(FogOfWarMap map)
    {
        Map = map;
        OnInitialise();
    }

    public abstract void Clear(byte value);

    /// <summary>Raises all cells below a value towards it.</summary>
    public abstract void Fade(int to, int amount);

    public abstract void GetValues(Span<byte> outvalues);

    public abstract void SetValues(ReadOnlySpan<byte> values);

    public void Draw(FogOfWarShape? shape, Vector2 perspectiveScale, FogOfWarUnit unit)
    {
        switch (shape)
        {
            case FogOfWarShapeIsometricCircle ellipse:
                DrawIsometricCircle(ellipse, perspectiveScale, unit);
                break;
            case FogOfWarShapeCircle circle:
                DrawCircle(circle, unit);
                break;
            case FogOfWarShapeBox box:
                DrawBox(box, unit);
                break;
            case FogOfWarShapeTexture texture:
                DrawTexture(texture, unit);
                break;
        }
    }

    /// <summary>Gives back to the fog what the unit alone has cleared.</summary>
    public abstract void UnDrawShape(FogOfWarUnit unit);

    protected virtual void OnInitialise() { }

    protected abstract void DrawCircle(FogOfWarShapeCircle shape, FogOfWarUnit unit);

    protected abstract void DrawIsometricCircle(
        FogOfWarShapeIsometricCircle shape,
        Vector2 perspectiveScale,
        FogOfWarUnit unit
    );

    protected abstract void DrawBox(FogOfWarShapeBox shape, FogOfWarUnit unit);

    protected abstract void DrawTexture(FogOfWarShapeTexture shape, FogOfWarUnit unit);
}
