using FleetEngine;

namespace FleetClient;

// The Escape key closes the frontmost window, or leaves the current screen.
public sealed partial class UIManagerBase
{
    /// <summary>
    /// The first one that is visible counts. <c>btnHide</c> closes the details of a selection on a map, and <c>Background</c>
    /// the preview of a device. <c>BtnCancle</c> cancels a logout, and <c>BtnOk</c> closes messages that only have this button.
    /// </summary>
    private static readonly string[] closeButtonNames =
        ["btnHide", "btnClose", "BtnClose", "btnBack", "Background", "BtnCancle", "BtnOk"];

    /// <summary>
    /// Clicks the close or back button of the frontmost panel that has one, unless something covers the panel there. Panels
    /// without buttons close like after a click beside them.
    /// </summary>
    private void HandleEscapeKey()
    {
        if (!Input.WasPressed(Key.Escape) || Input.IsComposing)
        {
            return;
        }

        foreach (var panel in openPanels
            .Where(static panel => panel.IsActve).OrderByDescending(static panel => panel.SortingOrder))
        {
            if (FindCloseButton(panel) is { } button)
            {
                var rect = UiRect.Of(button);
                if (Fingers.GetUiHits(rect.ToScreen(rect.Rect.Center, UICamera)) is [var top, ..]
                    && top.Transform.IsSelfOrDescendantOf(panel.RootTran))
                {
                    button.Click();
                }

                return;
            }

            if (panel.needMask)
            {
                panel.MaskClickCallback();
                return;
            }
        }
    }

    /// <summary>
    /// Returns the visible close or back button of a panel. During a battle only close buttons count, because the button of
    /// the result may start the next battle.
    /// </summary>
    private static ButtonCus? FindCloseButton(PanelContainer panel) => closeButtonNames
        .Where(static name => name != "btnBack" || !Ports.Battle.IsEntered)
        .Select(name => panel.UIReference?.UIInfoDic.GetValueOrDefault(name)?.GetComponent() as ButtonCus)
        .FirstOrDefault(static button => button is { IsActiveAndEnabled: true });
}
