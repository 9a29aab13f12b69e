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
    /// <returns>Whether there was any.</returns>
    public static bool RemoveEnded(List<Element>? elements, DateTime time)
    {
        var hasEnded = false;
        elements?.RemoveAll(element =>
        {
            if (element.FindEnd() <= time)
                return hasEnded = true;
            if (!RemoveEnded(element.Children, time))
                return false;
            hasEnded = true;
            return element.Children.Count == 0;
        });
        return hasEnded;
    }
}
