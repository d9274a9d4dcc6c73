/*
 * Passes a noise on to the listeners whose hearing shape it overlaps. MakeNoise and HeardNoise are
 * short signals: the check reads the first and sets the second, and the clearing systems take them
 * off again, so the check must come before them.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(typeof(CheckIfMakeNoiseIsHeardSystem), typeof(ClearMakeNoiseSystem), typeof(ClearHeardNoiseSystem))]
public sealed partial class NoiseFeature : Feature;

sealed class CheckIfMakeNoiseIsHeardSystem(CoreContext core) : AddedSystem(core, CoreMatcher.MakeNoise)
{
    readonly IGroup<CoreEntity> listeners = core.GetGroup(
        CoreMatcher.AllOf(CoreMatcher.CanHearNoise, CoreMatcher.HearNoiseShape, CoreMatcher.RigidBody)
    );

    protected override void ExecuteOnEach(CoreEntity source)
    {
        // A source that lacks a shape or a transform is heard by nobody.
        if (source is not { HasMakeNoiseShape: true, HasTransform: true })
            return;

        // Both shapes are stored relative to their owners, so each is moved by its owner's
        // transform before they are compared.
        var noise = source.MakeNoiseShape.Value.Transform(source.Transform.Value);
        foreach (var listener in listeners)
        {
            if (
                listener.HasTransform
                && Shape2D.Overlaps(noise, listener.HearNoiseShape.Value.Transform(listener.Transform.Value))
            )
                listener.IsHeardNoise = true;
        }
    }
}

sealed class ClearMakeNoiseSystem(CoreContext core) : AddedSystem(core, CoreMatcher.MakeNoise)
{
    protected override void ExecuteOnEach(CoreEntity source) => source.IsMakeNoise = false;
}

sealed class ClearHeardNoiseSystem(CoreContext core) : AddedSystem(core, CoreMatcher.HeardNoise)
{
    protected override void ExecuteOnEach(CoreEntity listener) => listener.IsHeardNoise = false;
}
