"""Makes the named places: blender -b -noaudio -P run.py -- ship login --weights tzas/rt_hdr_alb_nrm.tza"""
import importlib
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))

for name in sys.argv[sys.argv.index("--") + 1 :]:
    if name.startswith("--"):
        break
    importlib.import_module(name).main()

# Blender and the noise filter's libraries quarrel when both clean up; all files are written by now.
sys.stdout.flush()
os._exit(0)
