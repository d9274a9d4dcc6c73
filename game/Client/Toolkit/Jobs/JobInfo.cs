/*
 * Takes a snapshot of a running job for display, reading its state once, so that only arc still
 * follows the job afterwards.
 */
namespace Wrenfield.Dunmarrow.Diorama;

public interface IDebugExecutor
{
    JobInfo[] GetJobInfos();
}

public enum JobType
{
    Executable,
    AsyncResult,
    ProgressResult,
}

/// <summary>A running job as the debug window lists it.</summary>
public readonly record struct JobInfo(
    string jobClass,
    JobType jobType,
    bool isBlocking,
    bool? isDone,
    float? progress,
    int? retainCount,
    IARC? arc,
    string? toString
)
{
    /// <summary>
    /// The switch tests IProgressResult first because it is also an IAsyncResult. A job whose
    /// progress is not a float therefore counts as AsyncResult with a null progress, and a bare
    /// IExecutable leaves isDone, progress, retainCount and arc null.
    /// </summary>
    public static JobInfo Of(IExecutable job) =>
        new(
            job.GetType().Name,
            job switch
            {
                IProgressResult => JobType.ProgressResult,
                IAsyncResult => JobType.AsyncResult,
                _ => JobType.Executable,
            },
            job.IsBlocking,
            (job as IAsyncResult)?.IsDone,
            (job as IProgressResult)?.Progress,
            (job as IARC)?.RetainCount,
            job as IARC,
            job.ToString()
        );
}
