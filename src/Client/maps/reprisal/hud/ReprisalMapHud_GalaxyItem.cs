using System.Numerics;
using FleetEngine;
using Orv.Config;

namespace FleetClient;

/// <summary>Label of a galaxy: name and level, or a lock until it is reached. Clicking it selects the galaxy.</summary>
public sealed class ReprisalMapHud_GalaxyItem : LegionEleHudBaseItem
{
    /// <summary>Distance from the button's left border to the text, and the button's width while it shows a lock.</summary>
    private const float TextMargin = 14f, LockWidth = 46f;

    private readonly int galaxyId;
    private readonly UiRect? RootInfo;
    private readonly UiRect? RootLock;
    private readonly TextCus? TxtName;
    private readonly TextCus? TxtLevel;
    private readonly Shadow? TxtNameShadow;
    private readonly ButtonCus? Btn;
    private readonly Vector3 labelPosition;

    public ReprisalMapHud_GalaxyItem(SceneObject go, int galaxyId)
        : base(go)
    {
        var widgets = go.GetComponent<UIReference>();
        (this.galaxyId, RootInfo, RootLock) = (galaxyId, widgets.Find<UiRect>("RootInfo"), widgets.Find<UiRect>("RootLock"));
        (TxtName, TxtLevel) = (widgets.Find<TextCus>("TxtName"), widgets.Find<TextCus>("TxtLevel"));
        TxtNameShadow = TxtName?.Owner.GetComponent<Shadow>();
        labelPosition = ReprisalBigMapManager.Instance.MapGalaxyAgent?.GetMapGalaxyData(galaxyId)?.m_rightAnchor ?? default;
        Btn = widgets.Find<ButtonCus>("Btn");
        Btn?.Clicked += OnClickBtn;
        OnOpenPerformFinished();
        SetGoActive(true);
    }

    private static ReprisalBigMapDataMgr Model => ReprisalBigMapDataMgr.Instance;

    public override Vector3 GetTargetVector3() => labelPosition;

    /// <summary>Updates the label. Called when the animation of the road to this galaxy has finished.</summary>
    public void OnOpenPerformFinished()
    {
        var isReached = !Model.IsGalaxyNeedOpenPerform(galaxyId) && Model.GetReprisalNodeInfoById(galaxyId) is not null;
        RootInfo?.Transform.LocalScale = new Vector3(isReached ? 1f : 0f);
        RootLock?.Transform.LocalScale = new Vector3(isReached ? 0f : 1f);
        if (isReached)
        {
            var galaxyRow = ReprisalGalaxyCategory.Instance?.Get(galaxyId);
            TxtName?.text = galaxyRow?.galaxyName;
            TxtLevel?.text = galaxyRow?.LevelDesc;
            TxtNameShadow?.Enabled = galaxyId == Model.GetLastGalaxyId();
        }

        // Limit the button to its visible content: otherwise it would block clicks on the next galaxy.
        if (Btn is not null)
        {
            var (buttonRect, textWidth) =
                (UiRect.Of(Btn), Math.Max(TxtName?.PreferredWidth ?? 0f, TxtLevel?.PreferredWidth ?? 0f));
            buttonRect.OffsetMax =
                buttonRect.OffsetMax with { X = buttonRect.OffsetMin.X + (isReached ? TextMargin + textWidth : LockWidth) };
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
