/*
 * Takes a call from its raw payload to the text of its reply. Run parses the payload, has a
 * receipt or an identity verified, and then queues Answer on the worker, which checks the call,
 * looks for an earlier reply and lets the handler work on the player's state. Refusals, failed
 * saves and faults become replies that carry a reason, while a CallError passes through to whoever
 * called Run.
 */
namespace Wrenfield.Dunmarrow.GameServer;

/// <summary>Runs one call as one transaction: check, look for an earlier answer, handle, write.</summary>
sealed class CallRunner(ServerParts server, Worker worker, Sweeper sweeper)
{
    const int MaxQuotedLength = 64;
    const int MaxDetailLength = 200;

    // A player's refused calls mustn't crowd out the traces of a fault.
    readonly PlayerLog faults = new(server.Settings.Log, server.Clock);

    /// <summary>
    /// Keyed by the name of the handler's method. Two handlers of the same name, even in different
    /// families, make this throw when the runner is built.
    /// </summary>
    readonly Dictionary<string, CallEntry> table = server
        .Settings.Calls.SelectMany(family => family)
        .ToDictionary(call => call.Id);

    /// <summary>The payload is parsed on the caller's thread, so that a large one costs the other players nothing.</summary>
    public async Task<string> Run(PlayerId caller, Func<Session> findSession, string id, string payload)
    {
        // Declared outside the try, so that the replies in the catch blocks can name the request.
        // If parsing fails, there is no id to name yet.
        var requestId = "";
        try
        {
            using var request = Request.Parse(payload);
            requestId = request.Id;
            // A store or a provider is asked over the network, so not in the queue that all players share.
            if (
                table.GetValueOrDefault(id) is { HasReceipt: true } or { HasIdentity: true }
                && (await worker.Run(findSession).ConfigureAwait(false)).IsVerified
            )
            {
                // Reached only with a verified session, so that nobody else can make the server
                // ask a store or provider. Other sessions are turned away in Answer.
                if (table[id].HasReceipt)
                    request.Purchases = await Receipts.Verify(server, id, request).ConfigureAwait(false);
                else
                    request.UserId = await ConnectHandlers.Identify(server.Settings, id, request).ConfigureAwait(false);
            }
            // The session is looked up again here, because it may have ended while the store or
            // provider was asked.
            return await worker
                .Run(() => Answer(findSession(), id, request), keep: !request.IsTrial)
                .ConfigureAwait(false);
        }
        catch (RefusedException refused)
        {
            var detail = CallContext.ForLog(refused.Message, MaxDetailLength);
            server.PlayerLog.Write(caller, $"{Quote(id)} refused: {refused.Refusal} ({detail})");
            return Reply.Refusing(requestId, refused.Refusal, refused.Detail);
        }
        catch (DataFileException)
        {
            return Reply.Refusing(requestId, Refusal.InternalError, "The server can't save games at present.");
        }
        catch (Exception failure) when (failure is not CallError)
        {
            var number = Report(line => faults.Write(caller, line), Quote(id), failure);
            return Reply.Refusing(requestId, Refusal.InternalError, number);
        }
    }

    /// <summary>Logs a fault of the server's own. Only the number that is returned leaves it.</summary>
    public static string Report(Action<string> log, string activity, Exception failure)
    {
        // The upper bound is exclusive, so the number has six digits: 100000 to 999999.
        var number = $"{Random.Shared.Next(100_000, 1_000_000)}";
        log($"Internal error {number} in {activity}: {failure}");
        return number;
    }

    string Answer(Session session, string id, Request request)
    {
        if (!session.IsVerified)
            throw CallError.Unauthenticated("The login hasn't been proved.");
        Refuse.Unless(request.Get<string>("eventKey") == id, Refusal.BadRequest, "eventKey");
        var entry = table.GetValueOrDefault(id) ?? throw Refusal.NotAvailable.Because(Quote(id));
        // Without debugging, three things are refused: a call marked DebugOnly, a trial, and
        // acting for another player.
        Refuse.Unless(
            server.Settings.Debug || (!entry.IsDebugOnly && request is { IsTrial: false, ActingFor: null }),
            Refusal.NotAllowed,
            "This is no debug server."
        );

        // Replies are kept under the player acted for. The same id with the same digest gets the
        // earlier text and nothing runs twice; with another digest it is refused.
        var (player, digest) = (request.ActingFor ?? session.Player, request.Digest());
        if (server.Replies.Find(player, request.Id) is { } earlier)
            return earlier.Digest == digest ? earlier.Text : throw Refusal.RequestIdReused.Because(Quote(request.Id));

        var state = server.Players.Open(player) ?? throw Refusal.BadRequest.Because("fakePlayerId");
        var call = new CallContext(server, session, state, request);
        server.Players.MarkActive(state, call.UtcSeconds);
        server.Data.Events.Obey(call.UtcSeconds);
        Advance.ToNow(call);
        if (!entry.IsBeforeLoad)
            News.Tell(call);
        entry.Handle(call);
        // Both follow the handler, so that they see what it changed, and the text is made after
        // them.
        call.NoteMilestones();
        call.OpenSubVillages();

        var text = call.Reply.ToText();
        // A refusal is thrown before this point, so it isn't kept and a repeat is tried afresh.
        if (!entry.IsReadOnly)
            server.Replies.Add(player, request.Id, new(digest, text), call.UtcSeconds);
        sweeper.BeginIfDue();
        return text;
    }

    static string Quote(string text) => CallContext.ForLog(text, MaxQuotedLength);
}
