namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The contexts as views reach them.</summary>
public static class ViewContexts
{
    public static CoreContext Core => DioramaContexts.SharedInstance.Contexts.core;
    public static MetaContext Meta => DioramaContexts.SharedInstance.Contexts.meta;
    public static UIContext UI => DioramaContexts.SharedInstance.UI;

    /// <summary>Clicks never change the game: they say on a new entity what the player wants.</summary>
    public static ActionEntity NewAction() => DioramaContexts.SharedInstance.Action.CreateEntity();

    public static CommandEntity NewCommand() => DioramaContexts.SharedInstance.Contexts.command.CreateEntity();
}
