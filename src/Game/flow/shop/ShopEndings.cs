namespace MonsterFive;

/// <summary>When the elements of the shop end, by the server's clock.</summary>
internal static class ShopEndings
{
    /// <summary>Sections and items expire this long before their date.</summary>
    public static readonly TimeSpan Lead = TimeSpan.FromSeconds(1);

    /// <summary>Null for what does not end.</summary>
    public static DateTime? FindEnd(this Element element)
    {
        var (date, lead) = element switch
        {
            Offer offer => (offer.EndDate, TimeSpan.Zero),
            Container section => (section.EndDate, Lead),
            Item item => (item.EndDate, Lead),
            _ => default,
        };
        return date == DateTime.MinValue ? null : date - lead;
    }

    /// <summary>Removes, at every depth, what had ended by a time, and what that leaves empty.</summary>
    /// <returns>When the last of it ended; null if there was none.</returns>
    public static DateTime? RemoveEnded(List<Element>? elements, DateTime time)
    {
        DateTime? last = null;
        elements?.RemoveAll(element =>
        {
            var end = element.FindEnd();
            var hasEnded = end <= time;
            if (!hasEnded)
                end = RemoveEnded(element.Children, time);
            if (end == null)
                return false;
            if (last == null || end > last)
                last = end;
            return hasEnded || element.Children.Count == 0;
        });
        return last;
    }
}
