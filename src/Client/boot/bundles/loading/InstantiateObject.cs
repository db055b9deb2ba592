using FleetEngine;

namespace vorpack;

/// <summary>Loads a template and instantiates it. The template stays loaded until the object is destroyed.</summary>
public sealed class InstantiateObject : Operation
{
    private readonly string path;
    private Asset? asset;

    private InstantiateObject(string path) => this.path = path;

    public static List<InstantiateObject> AllObjects { get; } = [];

    /// <summary>The new object. Null until the operation is done, or if loading failed.</summary>
    public SceneObject? result { get; private set; }

    public static InstantiateObject InstantiateAsync(string assetPath)
    {
        var operation = new InstantiateObject(assetPath);
        operation.Start();
        return operation;
    }

    public override void Start()
    {
        base.Start();
        asset = Asset.LoadAsync(path, typeof(SceneObject));
        AllObjects.Add(this);
    }

    /// <summary>Destroys the object, or cancels the operation, and releases the template.</summary>
    public void Destroy()
    {
        if (!isDone)
        {
            Finish("User Cancelled");
        }

        if (result is not null)
        {
            EngineObject.DestroyNow(result);
            result = null;
        }

        asset?.ReleaseIfLoaded();
        asset = null;
    }

    /// <summary>Releases the templates of objects that were destroyed by other code.</summary>
    internal static void UpdateObjects()
    {
        for (var i = 0; i < AllObjects.Count && !Updater.busy; i++)
        {
            var operation = AllObjects[i];
            if (operation.isDone && !EngineObject.Exists(operation.result))
            {
                AllObjects.RemoveAt(i--);
                operation.Destroy();
            }
        }
    }

    internal static void ClearObjects() => AllObjects.Clear();

    protected override void Update()
    {
        if (asset is null)
        {
            Finish("asset == null");
            return;
        }

        progress = asset.progress;
        if (!asset.isDone)
        {
            return;
        }

        if (asset.error.Length == 0 && asset.asset is SceneObject template)
        {
            result = SceneObject.Instantiate(template);
            Finish();
        }
        else
        {
            Finish(asset.error.Length > 0 ? asset.error : "asset == null");
        }
    }
}
