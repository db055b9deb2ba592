using System.Numerics;
using FleetEngine;
using Orv.Config;

namespace FleetClient;

/// <summary>Label of a galaxy: name and level, or a lock until it is reached. Clicking it selects the galaxy.</summary>
public sealed class ReprisalMapHud_GalaxyItem : LegionEleHudBaseItem
{
    /// <summary>Distance from the button's left border to the text, and the button's width while it shows a lock.</summary>
    private const float BeforeName = 14f, LockWidth = 46f;

    private readonly int galaxyId;
    private readonly UiRect? RootInfo;
    private readonly UiRect? RootLock;
    private readonly TextCus? TxtName;
    private readonly TextCus? TxtLevel;
    private readonly Shadow? TxtNameShadow;
    private readonly ButtonCus? Btn;
    private readonly Vector3 postion;

    public ReprisalMapHud_GalaxyItem(SceneObject go, int galaxyId)
        : base(go)
    {
        var widgets = go.GetComponent<UIReference>();
        (this.galaxyId, RootInfo, RootLock) = (galaxyId, widgets.Need<UiRect>("RootInfo"), widgets.Need<UiRect>("RootLock"));
        (TxtName, TxtLevel) = (widgets.Need<TextCus>("TxtName"), widgets.Need<TextCus>("TxtLevel"));
        TxtNameShadow = TxtName?.Owner.GetComponent<Shadow>();
        postion = ReprisalBigMapManager.Instance.MapGalaxyAgent?.GetMapGalaxyData(galaxyId)?.m_rightAnchor ?? default;
        Btn = widgets.Need<ButtonCus>("Btn");
        Btn?.Clicked += OnClickBtn;
        OnOpenPerformFinished();
        SetGoActive(true);
    }

    private static ReprisalBigMapDataMgr Model => ReprisalBigMapDataMgr.Instance;

    public override Vector3 GetTargetVector3() => postion;

    /// <summary>Updates the label. Called when the animation of the road to this galaxy has finished.</summary>
    public void OnOpenPerformFinished()
    {
        var isOpen = !Model.IsGalaxyNeedOpenPerform(galaxyId) && Model.GetReprisalNodeInfoById(galaxyId) is not null;
        RootInfo?.Transform.LocalScale = new Vector3(isOpen ? 1f : 0f);
        RootLock?.Transform.LocalScale = new Vector3(isOpen ? 0f : 1f);
        if (isOpen)
        {
            var row = ReprisalGalaxyCategory.Instance?.Get(galaxyId);
            TxtName?.text = row?.galaxyName;
            TxtLevel?.text = row?.LevelDesc;
            TxtNameShadow?.Enabled = galaxyId == Model.GetLastGalaxyId();
        }

        // Limit the button to its visible content: otherwise it would block clicks on the next galaxy.
        if (Btn is not null)
        {
            var (button, words) = (UiRect.Of(Btn), Math.Max(TxtName?.PreferredWidth ?? 0f, TxtLevel?.PreferredWidth ?? 0f));
            button.OffsetMax = button.OffsetMax with { X = button.OffsetMin.X + (isOpen ? BeforeName + words : LockWidth) };
        }
    }

    public override void Destroy()
    {
        if (EngineObject.Exists(Btn))
        {
            Btn.Clicked -= OnClickBtn;
        }
    }

    private void OnClickBtn() => ReprisalBigMapManager.Instance.OnClickGalaxy(galaxyId);
}
