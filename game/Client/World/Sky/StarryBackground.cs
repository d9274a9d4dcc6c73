/*
 * Picks one of five sky materials and scrolls it by moving a shader offset. On start, and again in
 * an update that finds currSky changed, Apply hands the chosen material to the renderer and the
 * graphic. The update then writes the grown offset to the material of currSky.
 */
using Vector2 = System.Numerics.Vector2;

namespace Nightvault;

public enum ENightvault
{
    Style1,
    Style2,
    Style3,
    Style4,
    Style5,
}

/// <summary>Gives the renderer or the graphic on its object one of five skies, which drifts.</summary>
public sealed class StarryBackground : DioramaBehaviour
{
    const float DriftPerFrame = 0.001f;

    static readonly PropertyId offsetId = "_Offset";

    public ENightvault currSky;
    public Vector2 offset;

    /// <summary>The speed of the drift, in thousandths of the picture a frame.</summary>
    public Vector2 velocity;
    public Material? nightvault1;
    public Material? nightvault2;
    public Material? nightvault3;
    public Material? nightvault4;
    public Material? nightvault5;

    /// <summary>
    /// The choice that Apply last carried out. Comparing it with currSky lets a plain assignment to
    /// currSky take effect at the next update.
    /// </summary>
    ENightvault prevSky;
    Renderer? rdr;
    Graphic? graphic;

    Material? Sky =>
        currSky switch
        {
            ENightvault.Style1 => nightvault1,
            ENightvault.Style2 => nightvault2,
            ENightvault.Style3 => nightvault3,
            ENightvault.Style4 => nightvault4,
            _ => nightvault5,
        };

    protected override void OnStart()
    {
        (rdr, graphic) = (Get<Renderer>(), Get<Graphic>());
        Apply();
    }

    protected override void OnUpdate()
    {
        if (currSky != prevSky)
            Apply();
        // The step is per frame, not per second: a velocity of 5 adds 0.005 a frame, so 0.3 after
        // 60 frames.
        offset += velocity * DriftPerFrame;
        Sky?.SetVector(offsetId, new(offset, 0, 0));
    }

    void Apply()
    {
        rdr?.Material = Sky;
        graphic?.Material = Sky;
        prevSky = currSky;
    }
}
