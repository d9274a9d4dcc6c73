namespace DioramaEngine.Tests.Rendering;

public sealed class ParticleEffectTests
{
    [Theory]
    [InlineData(false, false, 0.5f, 8, true)] // the burst of 4, and 8 a second
    [InlineData(false, false, 1.5f, 8, true)] // the round is over, its particles fly on
    [InlineData(false, false, 3, 0, false)]
    [InlineData(true, false, 3, 14, true)] // as many die as are born
    [InlineData(true, true, 0, 14, true)] // full from the start
    public void ParticlesAreBornAndDie(bool loops, bool prewarm, float seconds, int count, bool isAlive)
    {
        using var host = new EngineHost(HostOptions.Headless(step: 0.125f));
        var effect = new SceneObject().Add(
            new ParticleEffect
            {
                Rate = 8,
                Burst = 4,
                Life = 1.45f,
                Loops = loops,
                Prewarm = prewarm,
            }
        );

        host.Run((int)(seconds * 8));

        Assert.InRange(effect.Count, count - 1, count + (loops ? 5 : 0));
        Assert.Equal(isAlive, effect.IsAlive);
    }
}
