/*
 * Lets a monkey play four rounds on each of two fixed seeds; nothing is asserted here, so a
 * failure has to come out of Fool or GoOn.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class MonkeyTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void WhateverIsPressedTheGameGoesOnAndKeepsWhatThePlayerHas(int seed)
    {
        using var client = TestClient.Start();
        var monkey = new Monkey(client, seed);

        for (var halfDays = 0; halfDays < 4; halfDays++)
        {
            monkey.Fool(client.Core.HasNight ? 20 : 100);
            monkey.GoOn();
        }
    }
}
