/*
 * Covers asynchronous results, the executor that steps jobs, and the pools both come from. Results
 * are mostly finished by hand through Manual, so a test decides when a waiting or wrapping job may
 * go on. The host's frames, or direct DoUpdate calls, then move the executor forward. Retain and
 * release counts matter throughout, because a pooled job is reset and reused once its last owner
 * has let go.
 */
namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class JobTests : IDisposable
{
    readonly TestAssets app = new();

    static IExecutor Executor => Singletons.Executor;

    public void Dispose() => app.Dispose();

    [Fact]
    public void ThoseWhoWantTheValueAreToldFirstAndOneWhoThrowsEndsOnlyItsStage()
    {
        List<string> told = [];
        var result = new Manual();
        // Added first but told after the callback that takes the result: those form a stage of
        // their own, which runs earlier.
        result.AddCallback(() => told.Add("plain"));
        result.AddCallback(done => told.Add(done.Result!));
        // Adding a callback from inside one throws. That ends the stage, so skipped is not told,
        // but the plain stage still runs and the exception is logged.
        result.AddCallback(done => done.AddCallback(() => told.Add("nested")));
        result.AddCallback(_ => told.Add("skipped"));

        result.Succeed("value");
        // The result is already done, so this callback is called at once.
        result.AddCallback(() => told.Add("late"));

        Assert.Equal(["value", "plain", "late"], told);
        Assert.IsType<CallbackableAccessException>(Assert.Single(app.Host.Log.Errors).Exception);
    }

    [Fact]
    public void APooledJobIsReusedOnlyAfterItsLastOwnerHasGone()
    {
        var inner = new Manual();
        // Three results are awaited, one of them given twice and one already done, which makes the
        // progress 1/3.
        var wait = Executor.WaitFor(inner, inner, EmptyResult.Instance);
        // This extra owner keeps the job from going back to the pool when the executor is finished
        // with it, so its state can still be read.
        wait.Retain(this);
        app.Host.Run(2);
        Assert.Equal(1 / 3f, wait.Progress);

        inner.Succeed("");
        app.Host.Run(2);
        Assert.True(wait.IsDone);
        Assert.Equal(0, inner.RetainCount);

        wait.Release(this);
        // The last release has reset the job, and the next wait gets the very same object. That is
        // why a job must not be read after its release.
        Assert.False(wait.IsDone);
        // The cast chooses the overload for a single result without a value.
        Assert.Same(wait, Executor.WaitFor((IAsyncResult)inner));
    }

    [Fact]
    public void AStageSwitchStartsOnceAndFinishesAfterItsPause()
    {
        var backend = new Stages();
        var job = Executor.Run(new GSSwitchToPreviewJob(backend, Singletons.TimeManager));
        app.Host.Run(2);

        // The job must still be listed after two frames, as it is waiting out its pause.
        var info = Assert.Single(((IDebugExecutor)Executor).GetJobInfos());
        Assert.Equal((nameof(GSSwitchToPreviewJob), true, false), (info.jobClass, info.isBlocking, info.isDone));
        app.Await(job);
        Assert.Equal(["start", "finish"], backend.Steps.Select(step => step.Name));
        // The pause is half a second; the upper bound leaves room for frame length.
        Assert.InRange(backend.Steps[1].Seconds - backend.Steps[0].Seconds, 0.5f, 0.7f);
    }

    [Fact]
    public void AWaitGivesTheValuesInTheOrderOfItsResults()
    {
        var (first, second) = (new Manual(), new Manual());
        var wait = Executor.WaitFor<string>(first, second);
        // Finished in reverse order on purpose: the values still come in the order of the
        // arguments.
        second.Succeed("b");
        first.Succeed("a");

        Assert.Equal(["a", "b"], app.Await(wait).Result!);
    }

    [Theory]
    [InlineData("four", 4, null)]
    [InlineData(null, 0, "inner")] // the inner result fails
    [InlineData("", 0, "own")] // the job's own work throws
    public void AWrappingJobEndsAsItsInnerResultDoesAndLetsGoOfIt(string? text, int length, string? failure)
    {
        var inner = new Manual();
        var job = Executor.Run(new LengthJob(inner));
        if (text is null)
            inner.Fail(new InvalidOperationException("inner"));
        else
            inner.Succeed(text);

        app.Await(job);

        // Whatever the ending, the job keeps no hold on the inner result. On failure the length
        // stays 0.
        Assert.Equal((length, failure, 0), (job.Result, job.Exception?.Message, inner.RetainCount));
    }

    [Fact]
    public void AThrowingJobIsDroppedAndWhatIsHandedOverInAStepRunsInTheNext()
    {
        var executor = (ClientExecutor)Executor;
        List<string> ran = [];
        // The delay is 0, so each call is due in the next step. The first one throws, which is
        // logged, and it must not keep the second from running.
        executor.CallDelayed(() => throw new InvalidOperationException(), 0);
        executor.CallDelayed(() => executor.CallDelayed(() => ran.Add("handed over"), 0), 0);

        // Stepped directly, so that exactly one step lies between the checks. The inner call is
        // handed over during this step and waits for the next.
        executor.DoUpdate();
        Assert.Empty(ran);
        executor.DoUpdate();

        Assert.Single(ran);
        Assert.Single(app.Host.Log.Errors);
        Assert.Empty(executor.GetJobInfos());
    }

    [Fact]
    public void TheGameCountsAsLoadingWhileABlockingJobRuns()
    {
        var inner = new Manual();
        Executor.Execute(new LengthJob(inner));
        // Still pending when loading is reported done below, so delayed calls do not count as
        // blocking.
        Executor.CallDelayed(() => { }, 100);
        app.Host.Run(2);
        var loading = Assert.Single(DioramaContexts.SharedInstance.UI.GetGroup(UIMatcher.LoadingProgress));
        Assert.Equal((0, false), (loading.LoadingProgress.Progress, loading.IsLoadingProgressDone));

        inner.Succeed("done");
        app.Host.Step();

        Assert.Equal((1, true), (loading.LoadingProgress.Progress, loading.IsLoadingProgressDone));
    }

    [Fact]
    public void AQueuedJobStartsEvenIfTheFirstHasFailed()
    {
        var (first, inner) = (new Manual(), new Manual());
        // The inner result is ready beforehand, so only the queue can hold the second job back.
        inner.Succeed("four");
        var second = new LengthJob(inner);
        Executor.Execute(new QueuedJob().Init(first, second));
        app.Host.Run(3);
        Assert.False(second.IsDone);

        // A failure ends the first result just as a success would, and that releases the queue.
        first.Fail(new InvalidOperationException());

        Assert.Equal(4, app.Await(second).Result);
    }

    [Fact]
    public void TheCheckingFormsRefuseUnbalancedCalls()
    {
        var pool = new SafeGenericPool<Manual>();
        var result = pool.TryGet();
        // The same owner may retain once; a second retain throws, and so does returning the object
        // while it is held.
        Assert.True(result.Retain(this));
        Assert.Contains("already retains", Assert.Throws<InvalidOperationException>(() => result.Retain(this)).Message);
        Assert.Contains("still retained", Assert.Throws<InvalidOperationException>(() => pool.Return(result)).Message);

        result.Release(this);
        // Allowed now that nobody holds it. From here on a further release or return must throw.
        pool.Return(result);

        Assert.Contains(
            "can not release",
            Assert.Throws<InvalidOperationException>(() => result.Release(this)).Message
        );
        Assert.Contains(
            "already contains",
            Assert.Throws<InvalidOperationException>(() => pool.Return(result)).Message
        );
    }

    /// <summary>
    /// Opens the protected setters, so a test can finish the result at a moment of its choice.
    /// </summary>
    sealed class Manual : ProgressResult<string>
    {
        public void Succeed(string value) => SetResult(value);

        public void Fail(Exception exception) => SetException(exception);
    }

    sealed class LengthJob : WrappedPooledProgressResult<int, string>
    {
        public LengthJob(IAsyncResult<string> inner) => Init(inner);

        /// <summary>
        /// For an empty text the throw happens before SetResult is entered, so the job is not
        /// finished with a value and the exception becomes its own.
        /// </summary>
        protected override void OnReady(string internalResult) =>
            SetResult(internalResult == "" ? throw new InvalidOperationException("own") : internalResult.Length);
    }

    /// <summary>
    /// Notes each step with its time, from which the length of the pause is worked out.
    /// </summary>
    sealed class Stages : IGSBackendInternal
    {
        public List<(string Name, float Seconds)> Steps { get; } = [];

        public void StartSwitchToPreview() => Steps.Add(("start", Singletons.TimeManager.SecondsSinceStartup));

        public void FinishSwitchToPreview() => Steps.Add(("finish", Singletons.TimeManager.SecondsSinceStartup));
    }
}
