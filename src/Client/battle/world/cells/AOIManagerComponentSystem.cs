/*
 * Keeps the sight of entities up to date as they are added, change cell or are removed. The
 * manager's Entities list holds each added entity and is searched for viewers, while the AOIUnits
 * of the cells hold only targets and are searched for what a viewer can see. Both must stay in
 * step with Place and Index. Add comes first: Move and Remove ignore an entity whose Index is
 * negative.
 */
namespace Orv;

public static class AOIManagerComponentSystem
{
    internal static void Add(this AOIManagerComponent self, AOIEntity aoiEntity, CellPosition cellPosition)
    {
        // Keeps GetViewRangeInCells between 1 and 30. For example, 250000 gives 249999 / 100000 +
        // 1 = 3 cells.
        aoiEntity.ViewDistance = Math.Clamp(aoiEntity.ViewDistance, 1, AOIManagerComponent.MaxViewDistance);
        aoiEntity.Place = cellPosition;
        self.AddVisibleEntities(aoiEntity, previousCell: null);
        aoiEntity.Index = self.Entities.Count;
        self.Entities.Add(aoiEntity);
        if (!aoiEntity.IsTarget)
        {
            aoiEntity.EnterSight(aoiEntity);
            return;
        }

        self.GetCell(aoiEntity.Place).AOIUnits[aoiEntity.Id] = aoiEntity;
        // The list already contains the new entity, so a target comes into its own sight here.
        foreach (var entity in self.Entities)
        {
            if (entity.Place.IsWithinRange(aoiEntity.Place, entity.GetViewRangeInCells()))
            {
                entity.EnterSight(aoiEntity);
            }
        }
    }

    /// <summary>Moves an entity to another cell. Updates the sight of others first, then its own.</summary>
    internal static void Move(this AOIManagerComponent self, AOIEntity aoiEntity, CellPosition newCell)
    {
        var oldCell = aoiEntity.Place;
        if (aoiEntity.Index < 0 || oldCell == newCell)
        {
            return;
        }

        if (aoiEntity.IsTarget)
        {
            self.GetCell(oldCell).AOIUnits.Remove(aoiEntity.Id);
            self.GetCell(newCell).AOIUnits[aoiEntity.Id] = aoiEntity;
            self.Show(aoiEntity, oldCell, newCell);
        }

        aoiEntity.Place = newCell;
        // LeaveSight removes entries from the dictionary that is being enumerated, which .NET
        // allows for removals but not for additions.
        foreach (var visible in aoiEntity.SeeUnits.Values)
        {
            // With a range of 3 cells, an entity comes into sight at distance 3, stays in sight at
            // 4 and leaves at 5.
            if (!newCell.IsWithinRange(visible.Place, aoiEntity.GetViewRangeInCells() + 1))
            {
                aoiEntity.LeaveSight(visible);
            }
        }

        self.AddVisibleEntities(aoiEntity, oldCell);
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

        // BeSeeUnits lists the viewers, so the grid needn't be searched. The entity's entry for
        // itself stays, as LeaveSight ignores it.
        foreach (var entity in aoiEntity.BeSeeUnits.Values)
        {
            entity.LeaveSight(aoiEntity);
        }

        foreach (var entity in aoiEntity.SeeUnits.Values)
        {
            aoiEntity.LeaveSight(entity);
        }

        // Fill the gap with the last entity, which is faster than moving all others.
        var lastEntity = self.Entities[^1];
        (self.Entities[aoiEntity.Index], lastEntity.Index) = (lastEntity, aoiEntity.Index);
        // If the entity was itself the last, the swap changed nothing. Its own Index isn't reset
        // here but in AOIEntityDestroySystem.
        self.Entities.RemoveAt(self.Entities.Count - 1);
    }

    private static Cell GetCell(this AOIManagerComponent self, CellPosition cellPosition) =>
        self.GetChild<Cell>(cellPosition.Id) ?? self.AddChildWithId<Cell>(cellPosition.Id, isFromPool: true);

    /// <summary>Updates which entities see the one that has moved.</summary>
    private static void Show(this AOIManagerComponent self, AOIEntity aoiEntity, CellPosition oldCell, CellPosition newCell)
    {
        // Checks all entities rather than nearby cells, because each has its own range and those
        // that aren't targets are in no cell.
        foreach (var entity in self.Entities)
        {
            var (cellPosition, viewRange) = (entity.Place, entity.GetViewRangeInCells());
            if (cellPosition.IsWithinRange(newCell, viewRange) && !cellPosition.IsWithinRange(oldCell, viewRange))
            {
                entity.EnterSight(aoiEntity);
            }
            else if (cellPosition.IsWithinRange(oldCell, viewRange + 1) && !cellPosition.IsWithinRange(newCell, viewRange + 1))
            {
                entity.LeaveSight(aoiEntity);
            }
        }
    }

    /// <summary>Adds the entities that are in sight now but weren't from the previous cell.</summary>
    private static void AddVisibleEntities(this AOIManagerComponent self, AOIEntity aoiEntity, CellPosition? previousCell)
    {
        var (cellPosition, viewRange) = (aoiEntity.Place, aoiEntity.GetViewRangeInCells());
        for (var x = cellPosition.X - viewRange; x <= cellPosition.X + viewRange; x++)
        {
            for (var y = cellPosition.Y - viewRange; y <= cellPosition.Y + viewRange; y++)
            {
                var cell = new CellPosition(x, y);
                // Skips cells that were already in range. With range 1, a step from x = 0 to x = 1
                // searches only the three cells at x = 2. GetChild doesn't create missing cells,
                // unlike GetCell.
                if (previousCell?.IsWithinRange(cell, viewRange) != true && self.GetChild<Cell>(cell.Id) is { } foundCell)
                {
                    foreach (var entity in foundCell.AOIUnits.Values)
                    {
                        aoiEntity.EnterSight(entity);
                    }
                }
            }
        }
    }
}
