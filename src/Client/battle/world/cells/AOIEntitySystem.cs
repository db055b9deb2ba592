using Orv.EventType;

namespace Orv;

public static class AOIEntitySystem
{
    /// <summary>A copy of what it sees, to be walked while sight changes. The next call fills the same list anew.</summary>
    public static List<AOIEntity> GetSeeUnitList(this AOIEntity self)
    {
        self.SeeUnitListTemp.Clear();
        self.SeeUnitListTemp.AddRange(self.SeeUnitList);
        return self.SeeUnitListTemp;
    }

    public static Dictionary<long, AOIEntity> GetSeeUnits(this AOIEntity self) => self.SeeUnits;

    public static void EnterSight(this AOIEntity self, AOIEntity enter)
    {
        if (self.SeeUnits.TryAdd(enter.Id, enter))
        {
            self.SeeUnitList.Add(enter);
            enter.BeSeeUnits[self.Id] = self;
            Game.EventSystem.Publish(new UnitEnterSightRange { a = self, b = enter });
        }
    }

    public static void LeaveSight(this AOIEntity self, AOIEntity leave)
    {
        if (self != leave && self.SeeUnits.Remove(leave.Id))
        {
            leave.BeSeeUnits.Remove(self.Id);

            // Shots come and go quickly, so what leaves has mostly come late.
            self.SeeUnitList.RemoveAt(self.SeeUnitList.LastIndexOf(leave));
            Game.EventSystem.Publish(new UnitLeaveSightRange { a = self, b = leave });
        }
    }

    /// <summary>How many cells around its own it begins to see others in. It loses them one cell further.</summary>
    internal static int GetReach(this AOIEntity self) => (self.ViewDistance - 1) / AOIManagerComponent.CellSize + 1;

    internal static AOIManagerComponent? GetManager(this AOIEntity self) =>
        self.DomainScene()?.GetComponent<AOIManagerComponent>();
}
