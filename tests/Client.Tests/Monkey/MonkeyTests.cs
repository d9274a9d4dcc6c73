/*
 * Plays four rounds of Fool and GoOn on one client; the test itself asserts nothing, so a failure
 * has to come as an exception from those calls.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class MonkeyTests
{
    [Theory]
    [InlineData(1, 30)]
    [InlineData(2, 60)]
    public void WhateverIsPressedTheGameGoesOnAndKeepsWhatThePlayerHas(int seed, int framesPerSecond)
    {
        using var client = TestClient.Start();
        client.SetFrameRate(framesPerSecond);
        var monkey = new Monkey(client, seed);

        for (var halfDays = 0; halfDays < 4; halfDays++)
        {
            monkey.Fool(client.Core.HasNight ? 20 : 100);
            monkey.GoOn();
        }
    }
}
