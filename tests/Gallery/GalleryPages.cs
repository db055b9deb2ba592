using FleetEngine;

namespace FleetClient.Gallery;

/// <summary>Creates all pages and shows one at a time.</summary>
public sealed class GalleryPages : Component
{
    private SceneObject? root;

    public IReadOnlyList<GalleryPage> All { get; } = [.. typeof(GalleryPage).Assembly.GetTypes()
        .Where(static type => type.IsSubclassOf(typeof(GalleryPage)) && !type.IsAbstract)
        .Select(static type => (GalleryPage)Activator.CreateInstance(type)!)
        .OrderBy(static page => page.Order).ThenBy(static page => page.Title, StringComparer.Ordinal)];

    public GalleryPage? Open { get; private set; }

    /// <summary>Raised after a page was opened.</summary>
    public event Action? PageOpened;

    public GalleryPage? Find(string titleStart) =>
        All.FirstOrDefault(page => page.Title.StartsWith(titleStart, StringComparison.OrdinalIgnoreCase));

    public void Show(GalleryPage page)
    {
        Open?.Close();
        EngineObject.DestroyNow(root);
        root = new SceneObject(page.Title, Transform);
        Open = page;
        EngineLog.Info($"Gallery page: {page.Title}");
        page.Open(root);
        PageOpened?.Invoke();
    }

    /// <summary>Moves forwards or backwards through the pages, and wraps around at the ends.</summary>
    public void MoveBy(int offset)
    {
        if (All.Count > 0)
        {
            var index = Open is null ? 0 : ((List<GalleryPage>)[.. All]).IndexOf(Open) + offset;
            Show(All[(index + All.Count) % All.Count]);
        }
    }
}
