namespace Orv;

/// <summary>The open windows of a scene, one of each type.</summary>
public sealed class UIComponent : Entity, IAwake
{
    /// <summary>By type. There is none behind a type that is still being opened, or whose window failed.</summary>
    public Dictionary<string, UI?> UIs { get; } = [];
}

public static class UIComponentSystem
{
    /// <summary>Opens a window. The type counts as open from now on, so nobody opens a second one meanwhile.</summary>
    /// <exception cref="ArgumentException">There is a window of this type.</exception>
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

        // It may have been closed before it was there, and even opened again.
        if (self.IsDisposed || !self.UIs.TryGetValue(uiType, out var known) || known is not null)
        {
            window?.Dispose();
            return null;
        }

        self.UIs[uiType] = window;
        return window;
    }

    /// <summary>Closes the window of this type, if there is one.</summary>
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
