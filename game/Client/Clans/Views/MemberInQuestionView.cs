namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Whom a question before an action is about: the member who would be sent away or lead the clan.</summary>
public sealed class MemberInQuestionView : ActionEntityStateView
{
    public MetaEntityIdViews member = new();
    public BoolViews hasMember = new();

    protected override void InitializeListener(ActionEntityId identifier, IListenerHandle listener)
    {
        var playerId = DioramaContexts.SharedInstance.Action.GetEntityWithId(identifier) switch
        {
            { HasRemoveFromClanMessageAction: true } action => action.RemoveFromClanMessageAction.playerToRemove,
            { HasTransferLeadershipMessageAction: true } action => action
                .TransferLeadershipMessageAction
                .newLeaderPlayerId,
            _ => PlayerId.Empty,
        };
        member.Show(playerId);
        hasMember.Value = !playerId.IsEmpty();
    }

    protected override void CleanUp() => Views.ClearAllOf(this);
}
