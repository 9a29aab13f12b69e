using System.Globalization;
using System.Reflection;
using System.Text.RegularExpressions;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>Reads tables whose first line names the columns. Cells have no quotes, so a text holds no comma.</summary>
public static class CSVreader
{
    private const char LineSeparator = '\n';
    private const char FieldSeparator = ',';

    /// <summary>One record a line; each column fills the field of its name, and columns without one are ignored.</summary>
    public static List<T> ReadObjectData<T>(string text) where T : new() => ReadObjectData<T>(text, table: null);

    /// <inheritdoc cref="ReadObjectData{T}(string)"/>
    /// <param name="table">The table's name, to skip lines that cannot be read. Without it, one such line fails the table.</param>
    public static List<T> ReadObjectData<T>(string text, string? table) where T : new()
    {
        var lines = SplitLines(text);
        const BindingFlags Fields = BindingFlags.Public | BindingFlags.Instance;
        var columns = Array.ConvertAll(lines[0].Split(FieldSeparator), name => typeof(T).GetField(name, Fields));
        if (Array.TrueForAll(columns, column => column == null))
            throw new FormatException("The first line names no column");
        var rows = lines.Skip(1).Where(line => line.Length > 0 && line[0] != FieldSeparator);
        return ReadRows(rows, table, ReadRecord);

        T ReadRecord(string line)
        {
            var cells = line.Split(FieldSeparator);
            if (cells.Length > columns.Length)
                throw new FormatException($"More cells than columns: {line}");
            object record = new T();
            for (var i = 0; i < cells.Length; i++)
                columns[i]?.SetValue(record, Convert(cells[i], columns[i]!, line));
            return (T)record;
        }
    }

    /// <summary>One curve for each column after the first, which holds the levels.</summary>
    public static List<CurveData> ReadCurveData(string text) => ReadCurveData(text, table: null);

    /// <inheritdoc cref="ReadCurveData(string)"/>
    /// <inheritdoc cref="ReadObjectData{T}(string, string)"/>
    public static List<CurveData> ReadCurveData(string text, string? table)
    {
        var lines = SplitLines(text);
        var curves = lines[0].Split(FieldSeparator).Skip(1).Select(name => new CurveData { name = name }).ToList();
        var rows = lines[^1].Length == 0 ? lines[1..^1] : lines[1..];
        if (ReadRows(rows, table, AddLevel).Count == rows.Length)
            return curves;
        // A damaged row still names its level. A number that is higher than there are rows is something else, such as a remark's year.
        var last = rows.Select(FindLevel).Max(level => level <= rows.Length ? level : 0);
        curves.ForEach(curve => FillGaps(curve, last));
        return curves;

        int AddLevel(string row)
        {
            var cells = row.Split(FieldSeparator);
            var level = ParseInt(cells[0]);
            if (cells.Length <= curves.Count)
                throw new FormatException($"Fewer cells than columns: {row}");
            var values = Array.ConvertAll(cells[1..(curves.Count + 1)], ParseFloat);
            if (curves.Exists(curve => curve.values.ContainsKey(level)))
                throw new FormatException($"The level is there twice: {row}");
            foreach (var (i, curve) in curves.Index())
                curve.values.Add(level, values[i]);
            return level;
        }
    }

    private static string[] SplitLines(string text) => text.TrimStart(Files.ByteOrderMark).Replace("\r", "").Split(LineSeparator);

    /// <summary>The number in the first cell, with some damage at most: "7x", but not "7 weeks". 0 for none.</summary>
    private static int FindLevel(string row)
    {
        var number = Regex.Match(row.Split(FieldSeparator)[0], @"^\s*(\d+)\S*\s*$").Groups[1].Value;
        return int.TryParse(number, CultureInfo.InvariantCulture, out var level) ? level : 0;
    }

    private static List<T> ReadRows<T>(IEnumerable<string> rows, string? table, Func<string, T> read) =>
        table == null ? rows.Select(read).ToList() : rows.ToList().ConvertRows(table, read);

    /// <summary>A level without a line that can be read has the value of the one below; the first level, that of the next.</summary>
    private static void FillGaps(CurveData curve, int last)
    {
        for (var level = 1; level <= last; level++)
        {
            if (curve.values.ContainsKey(level))
                continue;
            var place = curve.values.Keys.Count(known => known < level);
            curve.values.Insert(place, level, curve.values.GetAt(Math.Max(0, place - 1)).Value);
        }
    }

    /// <summary>Names the row of a cell that does not fit.</summary>
    private static object Convert(string cell, FieldInfo field, string line)
    {
        try
        {
            return Convert(cell, field);
        }
        catch (Exception exception) when (exception is FormatException or OverflowException)
        {
            throw new FormatException($"{field.Name} cannot be \"{cell}\": {line}", exception);
        }
    }

    private static object Convert(string cell, FieldInfo field) => field.FieldType switch
    {
        { IsEnum: true } type => Enum.ToObject(type, ParseInt(cell)),
        var type when type == typeof(int) => ParseInt(cell),
        var type when type == typeof(float) => ParseFloat(cell),
        var type when type == typeof(string) => cell.Replace("\\n", "\n"),
        _ => throw new FormatException($"A table cannot fill {field.Name} of type {field.FieldType.Name}"),
    };

    private static int ParseInt(string cell) => int.Parse(cell, NumberStyles.Integer, CultureInfo.InvariantCulture);

    private static float ParseFloat(string cell) => float.Parse(cell, NumberStyles.Float, CultureInfo.InvariantCulture);
}
