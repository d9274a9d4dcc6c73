namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Has the guide say a line, and is finished when the player has tapped it away.</summary>
[SceneName("Say")]
public sealed class SayAction : StateAction
{
    UIEntityId line;

    /// <summary>The key of the text.</summary>
    public string Text { get; set; } = "";

    /// <summary>
    /// The name of the figure whose picture stands beside the text; without one, it is the guide's own.
    /// </summary>
    public string Who { get; set; } = "";

    public override void OnEnter()
    {
        var guide = DioramaContexts.SharedInstance.UI.CreateEntity();
        guide.AddTutorialGuide(Text, Who);
        guide.IsTutorialGuideActive = true;
        line = guide.id;
    }

    public override void OnUpdate()
    {
        if (DioramaContexts.SharedInstance.UI.TryGetEntityWithId(line) is null)
            Finish();
    }
}
