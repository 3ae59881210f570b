namespace Vorna;

/// <summary>The clips with which popups open and close.</summary>
public enum EDPopoupAniName
{
    None, open_normal, close_normal, popup_com_scale_open, popup_com_scale_close, popup_com_updown_open,
    popup_com_updown_close, popup_toast_scale_open, popup_toast_scale_close
}
