/*
 * Builds the interface for problem reports in two steps. Build makes the overlay with the report
 * button and the error toast, both inactive at first. BuildForm makes the form itself, which
 * AddForm requests when a report is first shown. Both store their controls in fields for the other
 * half of the class.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class UIReportingPopup
{
    private static UIObject Build()
    {
        var popup = new UIReportingPopup();
        var button = Widgets.IconButton("report", Place.At(1029, 28, 64, 60), out popup._userReportButton,
            click: () => popup.Open(takeScreenshot: true));
        // The fade plays at each activation, so ShowError only has to activate the toast.
        var error = ToastFace.Build(Caption.None, Place.Top(0, 120, 0, ToastFace.Height), out popup._errorPopup)
            .With(new GroupFader(), new ClipPlayer(Motions.FadeIn) { PlaysOnActivation = true });
        // The button stays hidden until OnStep finds that it is wanted and that no form is open.
        return new UIObject("ReportOverlay", Place.Fill)
        {
            Components = [new Canvas { Order = CanvasOrder.Toasts }, popup],
            Children = [button.Named("ReportButton").Inactive(), error.Named("ReportError").Inactive()],
        };
    }

    /// <summary>
    /// The window comes from the caller, which keeps it to open and close the form. The inputs are
    /// read back through the fields set here.
    /// </summary>
    private UIObject BuildForm(UIWindowBase window)
    {
        var paper = Widgets.Panel(Place.Centre(900, 840),
            Widgets.Title("UIReportingPopup_title").Named("Title"),
            Widgets.Input("UIReportingPopup_summary", Place.Top(0, 124, 760, 80), out _summaryInput).Named("Summary"),
            Widgets.Input("UIReportingPopup_description", Place.Top(0, 224, 760, 260), out _descriptionInput, isMultiline: true)
                .Named("Description"),
            Forms.Email(504, out _emailInput),
            Forms.Error(596, out _errorMessage),
            Widgets.Picture(Place.At(28, 688, 168, 96), out _thumbnailViewer).Named("Thumbnail"),
            Forms.Submit("UIReportingPopup_save", 684, out _submitButton, OnSubmitButtonClicked),
            Widgets.CloseButton(window));
        return Widgets.Window(window, paper, CanvasOrder.Alerts).With(new UIPopupClose()).Named("ReportForm");
    }
}
