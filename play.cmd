@echo off
rem Builds what changed and opens the game. .\play --help lists the options.
cd /d "%~dp0"
dotnet build desktop -v q -nologo -clp:ErrorsOnly && build\bin\desktop\debug\larkmoor.desktop.exe %*
