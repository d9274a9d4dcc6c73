namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What clears a circle or a cone of the fog.</summary>
public interface IFogUnit
{
    float Angle { get; set; }
    float Brightness { get; set; }
    float Direction { get; set; }
    float Radius { get; set; }

    /// <summary>Has the fog draw this unit anew.</summary>
    void UpdateUnit();
}

public abstract class FloatViewFogUnit : FloatView
{
    public IFogUnit FogUnit
    {
        get => field = Found(field);
        set;
    }

    protected abstract void Write();

    protected override void Show()
    {
        Write();
        FogUnit.UpdateUnit();
    }
}

public sealed class FloatViewFogUnitAngle : FloatViewFogUnit
{
    protected override void Write() => FogUnit.Angle = Value;
}

public sealed class FloatViewFogUnitBrightness : FloatViewFogUnit
{
    protected override void Write() => FogUnit.Brightness = Value;
}

/// <summary>Turns a fog unit. The fog counts its angles the other way round.</summary>
public sealed class FloatViewFogUnitDirection : FloatViewFogUnit
{
    protected override void Write() => FogUnit.Direction = Value >= 0 ? 360 - Value : -Value;
}

public sealed class FloatViewFogUnitRadius : FloatViewFogUnit
{
    protected override void Write() => FogUnit.Radius = Value;
}

/// <summary>Tells a fog unit that it has moved. The unit reads its place from its transform.</summary>
public sealed class Vector2ViewFogUnitPosition : Vector2View
{
    public IFogUnit FogUnit
    {
        get => field = Found(field);
        set;
    }

    protected override void Show() => FogUnit.UpdateUnit();
}
