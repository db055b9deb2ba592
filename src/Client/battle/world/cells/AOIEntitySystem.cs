using Orv.EventType;

namespace Orv;

public static class AOIEntitySystem
{
    /// <summary>
    /// Copy of the entities in sight, for loops during which the sight may change. The next call overwrites the list.
    /// </summary>
    public static List<AOIEntity> GetSeeUnitList(this AOIEntity self)
    {
        self.SeeUnitListTemp.Clear();
        self.SeeUnitListTemp.AddRange(self.SeeUnitList);
        return self.SeeUnitListTemp;
    }

    public static Dictionary<long, AOIEntity> GetSeeUnits(this AOIEntity self) => self.SeeUnits;

    public static void EnterSight(this AOIEntity self, AOIEntity visibleEntity)
    {
        if (self.SeeUnits.TryAdd(visibleEntity.Id, visibleEntity))
        {
            self.SeeUnitList.Add(visibleEntity);
            visibleEntity.BeSeeUnits[self.Id] = self;
            Game.EventSystem.Publish(new UnitEnterSightRange { a = self, b = visibleEntity });
        }
    }

    public static void LeaveSight(this AOIEntity self, AOIEntity hiddenEntity)
    {
        if (self != hiddenEntity && self.SeeUnits.Remove(hiddenEntity.Id))
        {
            hiddenEntity.BeSeeUnits.Remove(self.Id);

            // Search from the end: projectiles are short-lived, so most entities that leave came last.
            self.SeeUnitList.RemoveAt(self.SeeUnitList.LastIndexOf(hiddenEntity));
            Game.EventSystem.Publish(new UnitLeaveSightRange { a = self, b = hiddenEntity });
        }
    }

    /// <summary>
    /// Number of cells in each direction in which entities come into sight. They leave it one cell further away.
    /// </summary>
    internal static int GetViewRangeInCells(this AOIEntity self) => (self.ViewDistance - 1) / AOIManagerComponent.CellSize + 1;

    internal static AOIManagerComponent? GetManager(this AOIEntity self) =>
        self.DomainScene()?.GetComponent<AOIManagerComponent>();
}
