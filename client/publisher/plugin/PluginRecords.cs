namespace Quartzfen;

// The plugin's requests and replies, which travel as JSON.

public sealed record AlertDialogData(string title, string contents, string okBtnText, string cancelBtnText);

/// <param name="delay">Seconds from now.</param>
public sealed record NotificationData(
    int notificationId, string channelId, string contentTitle, string contentText, string contentSubText, int delay);

public sealed record ShareData(string title, string message, string imagePath);

/// <param name="responseCode">A <see cref="Constants.ResponseCode"/>.</param>
public sealed record Response(int responseCode, object? message = null);
