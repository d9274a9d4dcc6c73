namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Works in each frame in which the client's clock shows a new second.</summary>
public abstract class DioramaRealtimeSecondsSystem(InputContext inputContext)
    : EntityReactiveSystem<InputEntity, InputContext>(inputContext)
{
    protected override IMatcher<InputEntity> Matcher => InputMatcher.UTCSeconds;
    protected override bool UseMatcherFilter => true;

    protected abstract void ExecuteEverySecond(long currentUTCSeconds);

    protected override void ExecuteOnEach(InputEntity entity) => ExecuteEverySecond(entity.UTCSeconds.Value);
}
