using FleetEngine;

namespace FleetClient;

/// <summary>Base class for HUD layers that create one element per ship from a template.</summary>
public abstract class ShipViews<T> where T : class, IShipView
{
    private readonly Transform? m_rootTran;
    private readonly SceneObject? template;
    private readonly HashSet<int> ownerIds = [];

    /// <param name="rootTran">HUD layer that contains the elements.</param>
    /// <param name="templatePath">Path of the template below the layer. The template itself is hidden.</param>
    protected ShipViews(Transform? rootTran, string templatePath)
    {
        m_rootTran = rootTran;
        template = rootTran?.Find(templatePath)?.Owner;
        if (template is null)
        {
            Logger.LogErrorUnlimited($"\"{rootTran?.Name}\" has no \"{templatePath}\".");
        }

        template?.Active = false;
    }

    protected List<T> Items { get; } = [];

    public void Destroy()
    {
        Items.ForEach(static item => item.Destroy());
        Items.Clear();
        ownerIds.Clear();
    }

    protected abstract bool IsShownFor(Spaceship ship);

    protected abstract T CreateItem(Spaceship ship, SceneObject rootGO);

    protected void CreateItems(int campId)
    {
        var ships = SPManager.Instance.GetSPs(campId);
        for (var i = 0; i < ships?.Count; i++)
        {
            if (template is not null && !ownerIds.Contains(ships[i].EntityId) && IsShownFor(ships[i]))
            {
                var sceneObject = SceneObject.Instantiate(template, m_rootTran);
                sceneObject.Active = true;
                ownerIds.Add(ships[i].EntityId);
                Items.Add(CreateItem(ships[i], sceneObject));
            }
        }
    }

    /// <summary>Updates all elements and destroys those that are no longer needed.</summary>
    protected void UpdateItems()
    {
        for (var i = Items.Count - 1; i >= 0; i--)
        {
            var item = Items[i];
            if (item.IsNeedDestroy())
            {
                Items.RemoveAt(i);
                ownerIds.Remove(item.GetOwnerSPEI());
                item.Destroy();
            }
            else
            {
                item.Update();
            }
        }
    }
}
