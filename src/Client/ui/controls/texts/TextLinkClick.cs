using FleetEngine;

namespace FleetClient;

/// <summary>Passes clicks on links in the text of this object to the scripts.</summary>
public sealed class TextLinkClick : Component, IPointerClickHandler
{
    public void OnPointerClick(PointerEvent pointer)
    {
        if (Exists(UIManagerBase.Instance.UICamera) && GetComponent<Label>()?.FindLink(pointer.Position) is { } link)
        {
            CSharpCallLuaPort.Instance.ClickChatLink(link);
        }
    }
}
