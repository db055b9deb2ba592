using FleetEngine;
using vorpack;

namespace FleetClient;

public sealed partial class MessageBox
{
    private const string BundledTemplate = "Assets/Res/Prefab/UI/Common/MessageBox.prefab";
    private const string BuiltInTemplate = "UI/MessageBox";

    /// <summary>Open boxes, newest last.</summary>
    private static readonly List<MessageBox> showed = [];

    /// <summary>Closed boxes that can be reused.</summary>
    private static readonly List<MessageBox> hidden = [];

    private vorpack.Asset? template;

    /// <summary>Shows a message box on top of all others.</summary>
    /// <param name="title">Empty for the default title.</param>
    /// <param name="completed">Called once with the answer: true for the right button.</param>
    /// <param name="ok">Text of the right button.</param>
    /// <param name="no">Text of the left button. Empty hides the button.</param>
    /// <param name="forceNew">True to create a new box instead of reusing a closed one.</param>
    public static MessageBox Show(
        string title, string content, Action<bool>? completed, string ok, string no = "", bool forceNew = false)
    {
        // Restarting the client destroys the boxes of the previous run.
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

    /// <summary>Closes all open boxes without calling their callbacks.</summary>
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
    /// Uses the template from the content only if it is completely available locally, because the box may be asking for
    /// permission to download.
    /// </summary>
    private SceneObject Create()
    {
        if (Versions.IsDownloaded(BundledTemplate, checkDependencies: true))
        {
            template = vorpack.Asset.Load(BundledTemplate, typeof(SceneObject), ignoreError: true);
        }

        var source = template?.asset as SceneObject
            ?? ApplicationAssets.Load<SceneObject>(BuiltInTemplate)
            ?? throw new InvalidDataException($"There is no message box {BuiltInTemplate}.");
        var root = MainLoader.Instance?.UIRoot?.Transform;
        var box = SceneObject.Instantiate(source, root);
        Fill(box, root!);
        return box;
    }
}
