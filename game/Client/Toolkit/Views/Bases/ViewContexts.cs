namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The contexts as views reach them.</summary>
public static class ViewContexts
{
    public static CoreContext Core => DioramaContexts.SharedInstance.Contexts.core;
    public static MetaContext Meta => DioramaContexts.SharedInstance.Contexts.meta;
    public static UIContext UI => DioramaContexts.SharedInstance.UI;

    /// <summary>
    /// Makes an entity that says what the player wants. Clicks never change the game themselves.
    /// </summary>
    public static ActionEntity NewAction() => DioramaContexts.SharedInstance.Action.CreateEntity();

    public static CommandEntity NewCommand() => DioramaContexts.SharedInstance.Contexts.command.CreateEntity();
}
