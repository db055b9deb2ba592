/*
 * Keeps up who sees whom on a grid of cells. Each entity subscribes to the cells around it, a
 * smaller square for beginning to see and a larger one for ceasing to, and a target is also listed
 * in the cell it stands in. AOIEntity calls Add when it awakes and Remove when it is destroyed;
 * ChangePosition_NotifyAOI calls Move in between. An entity's sets of cell ids and the subscribers
 * held by the cells must change together.
 */
namespace Orv;

public static class AOIManagerComponentSystem
{
    public static void Add(this AOIManagerComponent self, AOIEntity aoiEntity, float x, float y)
    {
        var (cellX, cellY) = (AOIHelper.ToCell(x), AOIHelper.ToCell(y));
        // With at least 1, the enter square reaches one cell or more each way. Distances from 1 to
        // CellSize give 3 by 3 cells to enter and 5 by 5 to leave.
        aoiEntity.ViewDistance = Math.Clamp(aoiEntity.ViewDistance, 1, AOIManagerComponent.MaxViewDistance);
        AOIHelper.CalcEnterAndLeaveCell(
            aoiEntity, cellX, cellY, aoiEntity.SubEnterCells, aoiEntity.SubLeaveCells);
        foreach (var id in aoiEntity.SubEnterCells)
        {
            aoiEntity.SubEnter(self.GetCell(id));
        }

        foreach (var id in aoiEntity.SubLeaveCells)
        {
            aoiEntity.SubLeave(self.GetCell(id));
        }

        var cell = self.GetCell(AOIHelper.CreateCellId(cellX, cellY));
        aoiEntity.Cell = cell;
        // A shot that is no target is not listed in its cell, so others do not find it there; its
        // sight of itself is given by hand.
        if (!aoiEntity.IsTarget)
        {
            aoiEntity.EnterSight(aoiEntity);
            return;
        }

        cell.AOIUnits[aoiEntity.Id] = aoiEntity;
        // The entity has subscribed to its own cell above, so this loop also makes it see itself.
        foreach (var entity in cell.SubsEnterEntities.Values)
        {
            entity.EnterSight(aoiEntity);
        }
    }

    /// <summary>Others see it or lose it first, then its own sight changes.</summary>
    public static void Move(this AOIManagerComponent self, AOIEntity aoiEntity, int cellX, int cellY)
    {
        var id = AOIHelper.CreateCellId(cellX, cellY);
        // Without a cell it has not been added, or is already destroyed; in the same cell nothing
        // changes.
        if (aoiEntity.Cell is not { } before || before.Id == id)
        {
            return;
        }

        var now = self.GetCell(id);
        aoiEntity.Cell = now;
        if (aoiEntity.IsTarget)
        {
            Show(aoiEntity, before, now);
        }

        // Worked out into the spare sets, because MoveSight needs the old areas to compare with.
        AOIHelper.CalcEnterAndLeaveCell(
            aoiEntity, cellX, cellY, aoiEntity.enterHashSet, aoiEntity.leaveHashSet);
        self.MoveSight(aoiEntity);
    }

    /// <summary>
    /// Needs Cell and both sets of ids as they were, so AOIEntity's destroy system clears them only
    /// afterwards.
    /// </summary>
    public static void Remove(this AOIManagerComponent self, AOIEntity aoiEntity)
    {
        if (aoiEntity.Cell is not { } cell)
        {
            return;
        }

        cell.AOIUnits.Remove(aoiEntity.Id);
        // The leave square contains the enter square, so this reaches those who only still see it
        // as well.
        foreach (var entity in cell.SubsLeaveEntities.Values)
        {
            entity.LeaveSight(aoiEntity);
        }

        foreach (var id in aoiEntity.SubEnterCells)
        {
            aoiEntity.UnSubEnter(self.GetCell(id));
        }

        foreach (var id in aoiEntity.SubLeaveCells)
        {
            aoiEntity.UnSubLeave(self.GetCell(id));
        }

        // It still sees itself.
        if (aoiEntity.SeeUnits.Count > 1)
        {
            Log.Error($"aoiEntity has see units: {aoiEntity.SeeUnits.Count}");
        }

        if (aoiEntity.BeSeeUnits.Count > 1)
        {
            Log.Error($"aoiEntity has beSee units: {aoiEntity.BeSeeUnits.Count}");
        }
    }

    /// <summary>
    /// Cells are made when first asked for, with the cell id as entity id, so one can subscribe to
    /// a place where nobody has been.
    /// </summary>
    public static Cell GetCell(this AOIManagerComponent self, long cellId) =>
        self.GetChild<Cell>(cellId) ?? self.AddChildWithId<Cell>(cellId);

    /// <summary>Has others begin and stop to see an entity that has moved.</summary>
    private static void Show(AOIEntity aoiEntity, Cell before, Cell now)
    {
        before.AOIUnits.Remove(aoiEntity.Id);
        now.AOIUnits[aoiEntity.Id] = aoiEntity;
        foreach (var entity in now.SubsEnterEntities.Values)
        {
            // Whoever had the old cell in the enter area has seen it already. With an enter reach
            // of 1 and a viewer in cell 0, a step from 2 to 1 brings it into sight.
            if (!entity.SubEnterCells.Contains(before.Id))
            {
                entity.EnterSight(aoiEntity);
            }
        }

        foreach (var entity in before.SubsLeaveEntities.Values)
        {
            // Sight lasts while the new cell is in the leave area. For that viewer a step from 1
            // to 2 changes nothing, and one from 2 to 3 ends it.
            if (!entity.SubLeaveCells.Contains(now.Id))
            {
                entity.LeaveSight(aoiEntity);
            }
        }
    }

    /// <summary>Takes on the areas around its new cell.</summary>
    private static void MoveSight(this AOIManagerComponent self, AOIEntity aoiEntity)
    {
        // Ids found in the old set are taken out of it, so it ends up holding just the cells to
        // give up. One step sideways with a 5 by 5 square keeps 20 cells, adds 5 and drops 5.
        foreach (var id in aoiEntity.leaveHashSet)
        {
            if (!aoiEntity.SubLeaveCells.Remove(id))
            {
                aoiEntity.SubLeave(self.GetCell(id));
            }
        }

        foreach (var id in aoiEntity.SubLeaveCells)
        {
            aoiEntity.UnSubLeave(self.GetCell(id));
        }

        foreach (var id in aoiEntity.enterHashSet)
        {
            if (!aoiEntity.SubEnterCells.Remove(id))
            {
                aoiEntity.SubEnter(self.GetCell(id));
            }
        }

        // What is left here are cells no longer entered. The old sets then become the spare ones,
        // and CalcEnterAndLeaveCell empties them before the next use.
        foreach (var id in aoiEntity.SubEnterCells)
        {
            aoiEntity.UnSubEnter(self.GetCell(id));
        }

        (aoiEntity.SubLeaveCells, aoiEntity.leaveHashSet) = (aoiEntity.leaveHashSet, aoiEntity.SubLeaveCells);
        (aoiEntity.SubEnterCells, aoiEntity.enterHashSet) = (aoiEntity.enterHashSet, aoiEntity.SubEnterCells);
    }
}
