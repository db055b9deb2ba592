using FleetEngine;
using vorpack;

namespace FleetClient;

/// <summary>All boxes together, and where they come from.</summary>
public sealed partial class MessageBox
{
    private const string BundledTemplate = "Assets/Res/Prefab/UI/Common/MessageBox.prefab";
    private const string BuiltInTemplate = "UI/MessageBox";

    /// <summary>Open boxes, the newest last.</summary>
    private static readonly List<MessageBox> showed = [];

    /// <summary>Closed ones that can be used again.</summary>
    private static readonly List<MessageBox> hidden = [];

    private vorpack.Asset? template;

    /// <param name="title">An empty one is the usual one.</param>
    /// <param name="content">What there is to say.</param>
    /// <param name="completed">Told the answer once: true for the right button.</param>
    /// <param name="ok">The text of the right button.</param>
    /// <param name="no">The text of the left button; without one there is none.</param>
    /// <param name="forceNew">Whether the box must not be one that was closed before.</param>
    public static MessageBox Show(
        string title, string content, Action<bool>? completed, string ok, string no = "", bool forceNew = false)
    {
        // A new start of the client takes the boxes of the one before along.
        showed.RemoveAll(static box => !EngineObject.Exists(box.gameObject));
        hidden.RemoveAll(static box => !EngineObject.Exists(box.gameObject));
        if (forceNew || hidden.Count == 0)
        {
            return new MessageBox(title, content, completed, ok, no);
        }

        var box = hidden[0];
        hidden.RemoveAt(0);
        box.completed = completed;
        box.Init(title, content, ok, no);
        return box;
    }

    /// <summary>Closes every open box; nobody is told an answer.</summary>
    public static void CloseAll()
    {
        foreach (var box in showed)
        {
            box.Hide();
        }

        hidden.AddRange(showed);
        showed.Clear();
    }

    public static void Dispose()
    {
        foreach (var box in showed.Concat(hidden))
        {
            box.Destroy();
        }

        showed.Clear();
        hidden.Clear();
    }

    private static void RefreshVisibility()
    {
        for (var i = 0; i < showed.Count; i++)
        {
            showed[i].gameObject.Active = i == showed.Count - 1;
        }
    }

    /// <summary>
    /// The newer box of the content serves only when all of it is on this machine: a box may well ask whether anything
    /// may be fetched.
    /// </summary>
    private SceneObject Create()
    {
        if (Versions.IsDownloaded(BundledTemplate, checkDependencies: true))
        {
            template = vorpack.Asset.Load(BundledTemplate, typeof(SceneObject), ignoreError: true);
        }

        var source = template?.asset as SceneObject
            ?? CarriedAssets.Load<SceneObject>(BuiltInTemplate)
            ?? throw new InvalidDataException($"There is no message box {BuiltInTemplate}.");
        var root = MainLoader.Instance?.UIRoot?.Transform;
        var box = SceneObject.Instantiate(source, root);
        Fill(box, root!);
        return box;
    }
}
