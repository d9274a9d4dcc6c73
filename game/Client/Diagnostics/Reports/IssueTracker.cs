using System.Net.Http.Headers;
using System.Text;
using System.Text.Json.Nodes;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>Writes issues into the studio's tracker, through its REST interface.</summary>
/// <param name="site">Its address. The token is only sent encrypted, or to this machine.</param>
/// <param name="user">The tester's e-mail address.</param>
/// <param name="token">His token.</param>
sealed class IssueTracker(string site, string user, string token)
{
    const string Project = "DM";
    const string IssueType = "10004";
    const string Priority = "2";

    // Another address, to which a server might send us on, must not get the token.
    static readonly HttpClient http = new(new SocketsHttpHandler { AllowAutoRedirect = false });

    /// <summary>Creates an issue and returns its key.</summary>
    public async Task<string> Create(string summary, string description, string[] attachments)
    {
        var issue = new JsonObject
        {
            ["fields"] = new JsonObject
            {
                ["project"] = new JsonObject { ["key"] = Project },
                ["summary"] = summary,
                ["description"] = description,
                ["issuetype"] = new JsonObject { ["id"] = IssueType },
                ["priority"] = new JsonObject { ["id"] = Priority },
            },
        };
        var answer = await Post("issue", new StringContent(issue.ToJsonString(), Encoding.UTF8, "application/json"));
        var key = (string?)JsonNode.Parse(answer)?["key"] ?? throw new InvalidDataException("The issue has no key.");
        foreach (var file in attachments)
        {
            using var form = new MultipartFormDataContent();
            form.Add(new ByteArrayContent(await File.ReadAllBytesAsync(file)), "file", Path.GetFileName(file));
            await Post($"issue/{Uri.EscapeDataString(key)}/attachments", form);
        }
        return key;
    }

    async Task<string> Post(string path, HttpContent content)
    {
        var address = new Uri($"{site.TrimEnd('/')}/rest/api/2/{path}");
        if (address.Scheme != Uri.UriSchemeHttps && !address.IsLoopback)
            throw new InvalidOperationException("The tracker's address must begin with https.");

        using var request = new HttpRequestMessage(HttpMethod.Post, address) { Content = content };
        var credentials = Convert.ToBase64String(Encoding.UTF8.GetBytes($"{user}:{token}"));
        request.Headers.Authorization = new AuthenticationHeaderValue("Basic", credentials);
        request.Headers.Add("X-Atlassian-Token", "no-check");
        using var response = await http.SendAsync(request);
        response.EnsureSuccessStatusCode();
        return await response.Content.ReadAsStringAsync();
    }
}
