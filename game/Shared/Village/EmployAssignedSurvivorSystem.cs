/*
 * Reacts when a building is given a survivor and puts that survivor to work on the job passed in
 * by the subclass, or drops the assignment and pauses the job if the survivor can't be found.
 */
namespace Wrenfield.Dunmarrow.DMShared.Core;

abstract class EmployAssignedSurvivorSystem(CoreContext core, Job job) : AddedSystem(core, CoreMatcher.AssignedSurvivor)
{
    protected override void ExecuteOnEach(CoreEntity building)
    {
        // An assignment is seen by the subclass of each job, so buildings with another job, or
        // with one that needs no worker, are passed over.
        if (!job.Any.Matches(building) || !job.NeedsWorker(building))
            return;

        if (Builders.Find(Core, building.AssignedSurvivor.SurvivorId) is not { } survivor)
        {
            building.RemoveAssignedSurvivor();
            job.SetPaused(building, true);
        }
        else if (!job.Worker.Matches(survivor))
            job.Employ(survivor, building);
    }
}
