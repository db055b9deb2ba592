using FleetEngine;
using vorpack;

namespace FleetClient;

public sealed partial class MessageBox
{
    private const string BundledTemplatePath = "Assets/Res/Prefab/UI/Common/MessageBox.prefab";
    private const string BuiltInTemplatePath = "UI/MessageBox";

    /// <summary>Open boxes, newest last.</summary>
    private static readonly List<MessageBox> openBoxes = [];

    /// <summary>Closed boxes that can be reused.</summary>
    private static readonly List<MessageBox> closedBoxes = [];

    private vorpack.Asset? templateAsset;

    /// <summary>Shows a message box on top of all others.</summary>
    /// <param name="title">Empty for the default title.</param>
    /// <param name="onClosed">Called once with the answer: true for the right button.</param>
    /// <param name="okText">Text of the right button.</param>
    /// <param name="cancelText">Text of the left button. Empty hides the button.</param>
    /// <param name="forceNew">True to create a new box instead of reusing a closed one.</param>
    public static MessageBox Show(
        string title, string content, Action<bool>? onClosed, string okText, string cancelText = "", bool forceNew = false)
    {
        // Restarting the client destroys the boxes of the previous run.
        openBoxes.RemoveAll(static box => !EngineObject.Exists(box.gameObject));
        closedBoxes.RemoveAll(static box => !EngineObject.Exists(box.gameObject));
        if (forceNew || closedBoxes.Count == 0)
        {
            return new MessageBox(title, content, onClosed, okText, cancelText);
        }

        var box = closedBoxes[0];
        closedBoxes.RemoveAt(0);
        box.onClosed = onClosed;
        box.Init(title, content, okText, cancelText);
        return box;
    }

    /// <summary>Closes all open boxes without calling their callbacks.</summary>
    public static void CloseAll()
    {
        foreach (var box in openBoxes)
        {
            box.Hide();
        }

        closedBoxes.AddRange(openBoxes);
        openBoxes.Clear();
    }

    public static void Dispose()
    {
        foreach (var box in openBoxes.Concat(closedBoxes))
        {
            box.Destroy();
        }

        openBoxes.Clear();
        closedBoxes.Clear();
    }

    private static void ShowOnlyNewest()
    {
        for (var i = 0; i < openBoxes.Count; i++)
        {
            openBoxes[i].gameObject.Active = i == openBoxes.Count - 1;
        }
    }

    /// <summary>
    /// Uses the template from the content only if it is completely available locally, because the box may be asking for
    /// permission to download.
    /// </summary>
    private SceneObject Create()
    {
        if (Versions.IsDownloaded(BundledTemplatePath, checkDependencies: true))
        {
            templateAsset = vorpack.Asset.Load(BundledTemplatePath, typeof(SceneObject), ignoreError: true);
        }

        var boxTemplate = templateAsset?.asset as SceneObject
            ?? ApplicationAssets.Load<SceneObject>(BuiltInTemplatePath)
            ?? throw new InvalidDataException($"There is no message box {BuiltInTemplatePath}.");
        var root = MainLoader.Instance?.UIRoot?.Transform;
        var boxObject = SceneObject.Instantiate(boxTemplate, root);
        AttachFullScreen(boxObject, root!);
        return boxObject;
    }
}
