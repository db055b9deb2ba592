namespace Orv;

public static class AOIManagerComponentSystem
{
    internal static void Add(this AOIManagerComponent self, AOIEntity aoiEntity, CellPlace place)
    {
        aoiEntity.ViewDistance = Math.Clamp(aoiEntity.ViewDistance, 1, AOIManagerComponent.MaxViewDistance);
        aoiEntity.Place = place;
        self.LookAround(aoiEntity, before: null);
        aoiEntity.Index = self.Entities.Count;
        self.Entities.Add(aoiEntity);
        if (!aoiEntity.IsTarget)
        {
            aoiEntity.EnterSight(aoiEntity);
            return;
        }

        self.GetCell(aoiEntity.Place).AOIUnits[aoiEntity.Id] = aoiEntity;
        foreach (var entity in self.Entities)
        {
            if (entity.Place.Reaches(aoiEntity.Place, entity.GetReach()))
            {
                entity.EnterSight(aoiEntity);
            }
        }
    }

    /// <summary>Moves an entity to another cell. Updates the sight of others first, then its own.</summary>
    internal static void Move(this AOIManagerComponent self, AOIEntity aoiEntity, CellPlace now)
    {
        var before = aoiEntity.Place;
        if (aoiEntity.Index < 0 || before == now)
        {
            return;
        }

        if (aoiEntity.IsTarget)
        {
            self.GetCell(before).AOIUnits.Remove(aoiEntity.Id);
            self.GetCell(now).AOIUnits[aoiEntity.Id] = aoiEntity;
            self.Show(aoiEntity, before, now);
        }

        aoiEntity.Place = now;
        foreach (var seen in aoiEntity.SeeUnits.Values)
        {
            if (!now.Reaches(seen.Place, aoiEntity.GetReach() + 1))
            {
                aoiEntity.LeaveSight(seen);
            }
        }

        self.LookAround(aoiEntity, before);
    }

    internal static void Remove(this AOIManagerComponent self, AOIEntity aoiEntity)
    {
        if (aoiEntity.Index < 0)
        {
            return;
        }

        if (aoiEntity.IsTarget)
        {
            self.GetCell(aoiEntity.Place).AOIUnits.Remove(aoiEntity.Id);
        }

        foreach (var entity in aoiEntity.BeSeeUnits.Values)
        {
            entity.LeaveSight(aoiEntity);
        }

        foreach (var entity in aoiEntity.SeeUnits.Values)
        {
            aoiEntity.LeaveSight(entity);
        }

        // Fill the gap with the last entity, which is faster than moving all others.
        var last = self.Entities[^1];
        (self.Entities[aoiEntity.Index], last.Index) = (last, aoiEntity.Index);
        self.Entities.RemoveAt(self.Entities.Count - 1);
    }

    private static Cell GetCell(this AOIManagerComponent self, CellPlace place) =>
        self.GetChild<Cell>(place.Id) ?? self.AddChildWithId<Cell>(place.Id, isFromPool: true);

    /// <summary>Updates which entities see the one that has moved.</summary>
    private static void Show(this AOIManagerComponent self, AOIEntity aoiEntity, CellPlace before, CellPlace now)
    {
        foreach (var entity in self.Entities)
        {
            var (place, reach) = (entity.Place, entity.GetReach());
            if (place.Reaches(now, reach) && !place.Reaches(before, reach))
            {
                entity.EnterSight(aoiEntity);
            }
            else if (place.Reaches(before, reach + 1) && !place.Reaches(now, reach + 1))
            {
                entity.LeaveSight(aoiEntity);
            }
        }
    }

    /// <summary>Adds the entities that are in sight now but weren't from the previous cell.</summary>
    private static void LookAround(this AOIManagerComponent self, AOIEntity aoiEntity, CellPlace? before)
    {
        var (place, reach) = (aoiEntity.Place, aoiEntity.GetReach());
        for (var x = place.X - reach; x <= place.X + reach; x++)
        {
            for (var y = place.Y - reach; y <= place.Y + reach; y++)
            {
                var cell = new CellPlace(x, y);
                if (before?.Reaches(cell, reach) != true && self.GetChild<Cell>(cell.Id) is { } found)
                {
                    foreach (var entity in found.AOIUnits.Values)
                    {
                        aoiEntity.EnterSight(entity);
                    }
                }
            }
        }
    }
}
