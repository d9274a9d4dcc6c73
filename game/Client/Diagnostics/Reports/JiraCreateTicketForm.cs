namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Asks what went wrong.</summary>
public sealed class JiraCreateTicketForm : DioramaBehaviour
{
    public InputField Title = null!;
    public InputField Description = null!;
    public Button SendButton = null!;

    JiraReportWindow ReportWindow => Transform.GetInParents<JiraReportWindow>()!;

    public void Open()
    {
        (Title.Text, Description.Text) = ("", "");
        SceneObject.SetActive(true);
    }

    public void Close() => SceneObject.SetActive(false);

    public void Send() => ReportWindow.CreateTicket(Title.Text, Description.Text);

    public void Cancel() => ReportWindow.CancelReport();

    public void EditAuthentication() => ReportWindow.EditAuthentication();

    protected override void OnUpdate() => SendButton.Interactable = Title.Text != "";
}
