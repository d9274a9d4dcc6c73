/*
 * Loads a client under an identifier that is no edition's, with errors allowed, and expects the
 * log to name it.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class EditionTests
{
    [Fact]
    public void AnotherProgramIsNoEditionOfTheGame()
    {
        using var client = new TestClient(identifier: "com.example.game") { ExpectsErrors = true }.Loaded();
        client.Stage<DunmarrowProductView>();
        Assert.Contains(client.Log, entry => entry.Contains("com.example.game"));
    }
}
