namespace Orv;

/// <summary>Open windows of a scene, at most one of each type.</summary>
public sealed class UIComponent : Entity, IAwake
{
    /// <summary>Windows by type. The value is null while a window is being created, or if that has failed.</summary>
    public Dictionary<string, UI?> UIs { get; } = [];
}

public static class UIComponentSystem
{
    /// <summary>Creates a window. Its type is reserved at once, so that no second one is created meanwhile.</summary>
    /// <exception cref="ArgumentException">A window of this type already exists.</exception>
    public static async OrvTask<UI?> Create(this UIComponent self, string uiType, UILayer uiLayer)
    {
        self.UIs.Add(uiType, null);
        UI? window;
        try
        {
            window = await UIEventComponent.Instance!.OnCreate(self, uiType, uiLayer);
        }
        catch
        {
            self.UIs.Remove(uiType);
            throw;
        }

        // The window may have been closed during its creation, and even reopened.
        if (self.IsDisposed || !self.UIs.TryGetValue(uiType, out var existing) || existing is not null)
        {
            window?.Dispose();
            return null;
        }

        self.UIs[uiType] = window;
        return window;
    }

    /// <summary>Closes the window of this type, if any.</summary>
    public static void Remove(this UIComponent self, string uiType)
    {
        if (self.UIs.TryGetValue(uiType, out var window))
        {
            UIEventComponent.Instance!.OnRemove(self, uiType);
            self.UIs.Remove(uiType);
            window?.Dispose();
        }
    }

    public static UI? Get(this UIComponent self, string name) => self.UIs.GetValueOrDefault(name);
}
