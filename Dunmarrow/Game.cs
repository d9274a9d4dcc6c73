/*
 * Hands the engine one SampleVillage: Start builds the scene, and the script command "night" added
 * in Extend darkens it. Start must have run before that command is used.
 */
namespace Wrenfield.Dunmarrow;

/// <summary>Plugs the game into the window.</summary>
public sealed class Game : IGame
{
    SampleVillage? village;

    public string Title => "Wrenfield Dunmarrow";
    public string Identifier => "com.wrenfield.dunmarrow";
    public string Version => "1.0.0";

    public void Start(EngineHost host) => village = new();

    public bool TryOpenMenu(string name) => throw new ArgumentException($"There is no menu '{name}'.");

    public void Extend(PlayScript script) => script.Commands["night"] = _ => village!.BringNight();
}
