/*
 * Collects the tester's e-mail address and token, and hands them to the JiraReportWindow above it
 * in the hierarchy. The form stores nothing and decides nothing: the window saves the entries,
 * closes the form and chooses what opens next.
 */
namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Asks who reports.</summary>
public sealed class JiraAuthenticationForm : DioramaBehaviour
{
    public InputField Email = null!;
    public InputField ApiToken = null!;
    public Button ConfirmButton = null!;

    JiraReportWindow ReportWindow => Transform.GetInParents<JiraReportWindow>()!;

    public void Open() => SceneObject.SetActive(true);

    public void Close() => SceneObject.SetActive(false);

    public void Confirm() => ReportWindow.ConfirmAuthentication(Email.Text, ApiToken.Text);

    public void Cancel() => ReportWindow.CancelAuthentication();

    /// <summary>Shows where the tracker gives out tokens.</summary>
    public void ApiKeyHelp()
    {
        var page = Singletons.InitializationContext!.serviceFactory.Configuration.issueTrackerTokenPage;
        // A text that is no absolute address opens nothing.
        if (Uri.TryCreate(page, UriKind.Absolute, out var address))
            Host.Options.Platform.OpenUrl(address);
    }

    /// <summary>
    /// Checked each frame, so the button follows the typing. Blanks alone don't count, but Confirm
    /// passes on the texts untrimmed.
    /// </summary>
    protected override void OnUpdate() =>
        ConfirmButton.Interactable =
            !string.IsNullOrWhiteSpace(Email.Text) && !string.IsNullOrWhiteSpace(ApiToken.Text);
}
