/*
 * Sends bug reports from a running client and checks what reaches the tracker and what stays on
 * disk. The first test goes through the hidden login and ticket panels against a local HTTP
 * server, once with a success and once with a server error; the second uses the debug pop-up and
 * reads the report file. Tracker records each request body and answers with the status that the
 * test has chosen, so the client talks to a real socket.
 */
using System.Net;
using System.Text;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class ReportTests
{
    /// <summary>
    /// The text is searched for in the log and in the files afterwards, so it must be one that
    /// nothing else would write.
    /// </summary>
    const string Token = "a-secret-token";

    static readonly System.Numerics.Vector2 corner = new(1230, 690);

    [Theory]
    [InlineData(200, "issue DM-7")]
    [InlineData(500, "couldn't be sent")]
    public async Task AReportGoesToTheTrackerAndStaysInItsFolder(int status, string outcome)
    {
        using var client = new TestClient(options: "--debug").Loaded();
        using var tracker = new Tracker(status);
        Singletons.InitializationContext!.serviceFactory.Configuration.issueTracker = tracker.Address;

        // The login panel opens only after the corner has been held for a while, here 1.5 seconds,
        // and released.
        client.Host.Input.Press(corner);
        client.Wait(1.5f);
        client.Host.Input.Release(corner);
        client.Run(2);
        Write(client, "Reporter.Login.Panel_Resize.Email", "tester@studio.example");
        Write(client, "Reporter.Login.Panel_Resize.Api_Token", Token);
        client.Host.Press("Reporter.Login.Panel_Resize.Confirm_Button.button");
        client.Run(2);
        Write(client, "Reporter.Ticket.Panel_Resize.Summary", "The tower floats");
        client.Host.Press("Reporter.Ticket.Panel_Resize.Send_Button.button");
        client.RunUntil(() => client.Log.Any(line => line.Contains(outcome)));

        // After a success two more requests follow the one that creates the issue; after an error
        // the first stays alone.
        Assert.Equal(status == 200 ? 3 : 1, tracker.Requests.Count);
        Assert.Contains("\"key\":\"DM\"", tracker.Requests[0]);
        Assert.Contains("The tower floats", tracker.Requests[0]);
        // The folder is expected for both outcomes, so a report that the tracker turns down is
        // still kept.
        var folder = Assert.Single(Directory.GetDirectories(Path.Combine(client.Host.DataFolder, "Reports")));
        Assert.Equal(
            ["log.txt", "report.txt", "screenshot.png"],
            Directory.GetFiles(folder).Select(Path.GetFileName).Order()
        );
        Assert.DoesNotContain(client.Log, line => line.Contains(Token));
        foreach (var file in Directory.GetFiles(client.Host.DataFolder, "*", SearchOption.AllDirectories))
        {
            // The game still writes into some of them.
            await using var open = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
            // Latin1 turns each byte into one character, so binary files such as the screenshot
            // can be searched for the token as well.
            using var reader = new StreamReader(open, Encoding.Latin1);
            Assert.DoesNotContain(Token, await reader.ReadToEndAsync(TestContext.Current.CancellationToken));
        }
    }

    [Fact]
    public void AReportOfThePopUpHoldsBothLogs()
    {
        using var client = new TestClient(options: "--debug").Loaded();
        client.Host.Press("HUD_Day.Debug_Button.button");
        client.Wait(1);
        Write(client, "Debug_PopUp.Panel_Resize.Message", "The tower floats");
        client.Host.Press("Debug_PopUp.Panel_Resize.Report.button");
        client.Run(2);

        var folder = Assert.Single(Directory.GetDirectories(Path.Combine(client.Host.DataFolder, "Reports")));
        var report = File.ReadAllText(Path.Combine(folder, "report.txt"));
        Assert.Contains("The tower floats", report);
        Assert.Contains("CurrentLog: \r\n[Log]", report);
        // The heading of the previous log is written even when there is nothing to put below it.
        Assert.EndsWith("\r\nPreviousLog: \r\n\r\n", report);

        // This provider gives so much that no report asks for it yet.
        Assert.StartsWith(
            $"CoreContext, Entities: {client.Core.count}, Components: ",
            TesselReportProvider.ProvideContextData(client.Core)
        );
    }

    /// <summary>
    /// The press gives the field the focus, without which the typed text would not reach it. The
    /// two frames let the text arrive before the next press.
    /// </summary>
    static void Write(TestClient client, string field, string text)
    {
        client.Host.Press($"{field}.field");
        client.Host.Input.Type(text);
        client.Run(2);
    }

    sealed class Tracker : IDisposable
    {
        readonly HttpListener listener = new();
        readonly int status;

        public Tracker(int status)
        {
            this.status = status;
            // Port 0 lets the system pick a free port. The probe is disposed before the HTTP
            // listener starts, since both can't hold the port at once.
            using (var free = new System.Net.Sockets.TcpListener(IPAddress.Loopback, 0))
            {
                free.Start();
                Address = $"http://localhost:{((IPEndPoint)free.LocalEndpoint).Port}/";
            }
            listener.Prefixes.Add(Address);
            listener.Start();
            // Nobody awaits the loop: it runs beside the test until Dispose closes the listener.
            _ = Serve();
        }

        public string Address { get; }
        public List<string> Requests { get; } = [];

        /// <summary>
        /// Closing makes the pending GetContextAsync throw, and Serve takes that exception as its
        /// end.
        /// </summary>
        public void Dispose() => listener.Close();

        /// <summary>
        /// Takes one request at a time and stores its body before it answers, so a client that has
        /// seen the reply finds its request already in Requests.
        /// </summary>
        async Task Serve()
        {
            try
            {
                while (true)
                {
                    var call = await listener.GetContextAsync();
                    using var reader = new StreamReader(call.Request.InputStream, Encoding.Latin1);
                    Requests.Add(await reader.ReadToEndAsync());
                    call.Response.StatusCode = status;
                    // The body names the same issue whatever the status, so only the status code
                    // can tell the client that sending failed.
                    call.Response.Close(Encoding.UTF8.GetBytes("{\"key\":\"DM-7\"}"), willBlock: false);
                }
            }
            catch (Exception exception) when (exception is HttpListenerException or ObjectDisposedException) { }
        }
    }
}
