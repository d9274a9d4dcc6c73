/*
 * Fetches the savegame as a job for the executor: the constructor sends the request at once, its
 * callbacks only store the outcome, and InternalExecute later turns that into the job's result.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public sealed class BackendSavegameService(IExecutor executor)
{
    public IProgressResult<DeserializedRequestAccountResponse> GetSavegame(IClient client) =>
        executor.Run(new GetSavegameJob(client));
}

public sealed class GetSavegameJob : ExecutableProgressResult<DeserializedRequestAccountResponse>
{
    DeserializedRequestAccountResponse? account;
    Exception? failure;

    public GetSavegameJob(IClient client) =>
        client.SendMessage(
            new RequestAccountMessage(
                client,
                (response, exception) => (account, failure) = (response, exception),
                () => failure = new GetSavegameException()
            )
        );

    /// <summary>
    /// Failure is checked first, so an exception wins over a response stored with it. Until a
    /// callback has run, neither branch applies and the job stays open.
    /// </summary>
    protected override bool InternalExecute()
    {
        if (failure is not null)
            SetException(failure);
        else if (account is not null)
            SetResult(account);
        return IsDone;
    }
}
