namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Asks what went wrong.</summary>
public sealed class JiraCreateTicketForm : DioramaBehaviour
{
    public InputField Title = null!;
    public InputField Description = null!;

    /// <summary>Says what the report lacks.</summary>
    public Label Output = null!;
    public Button SendButton = null!;

    JiraReportWindow ReportWindow => Transform.GetInParents<JiraReportWindow>()!;

    /// <summary>
    /// Opens the form with all that was written in it before, because the tester may have left it to say who he is.
    /// </summary>
    public void Open()
    {
        Output.Text = "";
        SceneObject.SetActive(true);
    }

    public void Clear() => (Title.Text, Description.Text) = ("", "");

    public void Close() => SceneObject.SetActive(false);

    public void Send() => ReportWindow.CreateTicket(Title.Text, Description.Text);

    public void Cancel() => ReportWindow.CancelReport();

    public void EditAuthentication() => ReportWindow.EditAuthentication();

    protected override void OnUpdate() => SendButton.Interactable = Title.Text != "";
}
